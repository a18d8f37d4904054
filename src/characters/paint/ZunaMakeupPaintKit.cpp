/*
 * Paints on layers sorted by id and composes them over a kept copy of the picture into the shown
 * texture. PaintTap changes rows of the current layer and notes the touched spans; PaintPost has
 * Compose rebuild just those spans and then applies the texture. A layer's row has no pixels until
 * something visible is painted on it, and rows can be shared between kits, so PaintRow copies a
 * shared one before writing. A layer has to be chosen with SetCurrentCanvasLayer before painting.
 */
#include "characters/paint/ZunaMakeupPaintKit.h"

#include <algorithm>
#include <ranges>

namespace Brisel {

using Engine::Color32;
using Engine::Ref;

ZunaMakeupPaintKit::ZunaMakeupPaintKit(const Ref<Engine::GameObject>& pObj, const std::string& pMaterialProperty) {
  Begin(pObj, pMaterialProperty);
}

ZunaMakeupPaintKit::ZunaMakeupPaintKit(const Ref<Engine::Material>& pMaterial, const std::string& pMaterialProperty) {
  if (Init(pMaterial, pMaterialProperty)) InitTexture();
}

ZunaMakeupPaintKit::ZunaMakeupPaintKit(const Ref<Engine::Material>& pMaterial, const std::string& pMaterialProperty,
                                       int pWidth, int pHeight, const Engine::Color& pColor) {
  if (Init(pMaterial, pMaterialProperty)) InitTexture(pWidth, pHeight, pColor);
}

bool ZunaMakeupPaintKit::Init(const Ref<Engine::Material>& pMaterial, const std::string& pMaterialProperty) {
  // The base goes first, so a failed Init leaves the layers as they are.
  if (!PaintKitBase::Init(pMaterial, pMaterialProperty)) return false;
  mSortedCanvasLayers.clear();
  mCurrentCanvasLayer = nullptr;
  return true;
}

void ZunaMakeupPaintKit::TellThatTextureIsMissing() const {
  LogErrorOfKit("->InitTarget: target texture not found ! = " + mTargetMaterialProperty);
}

void ZunaMakeupPaintKit::TextureChanged() {
  const auto pixels = mTargetTexture->Pixels();
  // The untouched picture, which Compose lays under the layers. Layers, spans and the blank row
  // are then fitted to the new size, which empties the layers.
  mTargetOriginPixels.assign(pixels.begin(), pixels.end());
  for (const auto& layer : mSortedCanvasLayers) layer->Reset(mTargetTexture->Height());
  touched_.assign(static_cast<std::size_t>(mTargetTexture->Height()), {});
  blank_.assign(static_cast<std::size_t>(mTargetTexture->Width()), {});
  touchedRows_ = {};
}

void ZunaMakeupPaintKit::SetCurrentCanvasLayer(int pLayerId) {
  // Finds the first layer whose id is not lower. It is either the wanted one or the place to
  // insert it, which keeps the list sorted as Compose needs it.
  const auto place = std::find_if(mSortedCanvasLayers.begin(), mSortedCanvasLayers.end(),
                                  [&](const auto& layer) { return layer->LayerId >= pLayerId; });
  if (place != mSortedCanvasLayers.end() && (*place)->LayerId == pLayerId) {
    mCurrentCanvasLayer = *place;
    return;
  }
  // There is one span per row of the texture, so this is its height.
  mCurrentCanvasLayer = Engine::Make<ZunaMakeupCanvasLayer>(pLayerId, static_cast<int>(touched_.size()));
  mSortedCanvasLayers.insert(place, mCurrentCanvasLayer);
}

Color32 ZunaMakeupPaintKit::PaintPixel(Color32 pLayerColor, std::uint8_t pMaskAlpha, std::uint8_t pBrushAlpha,
                                       Color32 pBrushMixColor, Color32 pPatternColor) const {
  if (pMaskAlpha == 0 || pBrushAlpha == 0) return pLayerColor;
  // The most alpha that strokes can build up here. Layer 100 and brush 80 under a pattern of 150
  // give 150, not 180; where the pattern is fully clear, the texel is wiped.
  const int most = FillsBrush() ? 255 : pPatternColor.a;
  return most == 0 ? Color32() : Tinted(pPatternColor, pBrushMixColor, std::min(pLayerColor.a + pBrushAlpha, most));
}

void ZunaMakeupPaintKit::PaintTap(const PaintStamp& stamp, const PaintPixelDelegate& paint) {
  for (int row = 0; row < stamp.Rows().count; ++row)
    PaintRow(stamp, row, mCurrentCanvasLayer->LayerPixels[static_cast<std::size_t>(stamp.Rows().first + row)], paint);

  const auto include = [](Span& span, PaintStamp::Range range) {
    // An empty span means untouched and must not pull the start to 0. Marks over 10 to 15 and then
    // 20 to 25 give 10 to 25.
    const bool first = span.from == span.to;
    span.from = first ? range.first : std::min(span.from, range.first);
    span.to = std::max(first ? 0 : span.to, range.first + range.count);
  };
  include(touchedRows_, stamp.Rows());
  for (int row = 0; row < stamp.Rows().count; ++row)
    include(touched_[static_cast<std::size_t>(stamp.Rows().first + row)], stamp.Columns());
}

void ZunaMakeupPaintKit::PaintRow(const PaintStamp& stamp, int row, ZunaMakeupCanvasLayer::Row& sheet,
                                  const PaintPixelDelegate& paint) {
  // TakeLayers shares rows between kits; writing without this copy would change the other kit's
  // picture too.
  if (sheet && sheet.use_count() > 1) sheet = std::make_shared<std::vector<Color32>>(*sheet);
  // A row without pixels is painted on the blank one, which therefore has to be fully clear before
  // and after.
  Color32* const pixels = sheet ? sheet->data() : blank_.data();
  const Color32 mix = CurrentBrush->MixColor;
  stamp.ForEachInRow(row, [&](std::size_t column, std::uint8_t mask, std::uint8_t brush, Color32 pattern) {
    Color32& pixel = pixels[column];
    pixel = paint ? paint(pixel, mask, brush, mix, pattern) : PaintPixel(pixel, mask, brush, mix, pattern);
  });
  if (sheet) return;
  const std::span painted(pixels + stamp.Columns().first, static_cast<std::size_t>(stamp.Columns().count));
  // Rows where nothing visible came out, as when erasing on an empty one, get no pixels. The copy
  // has to be made before the blank row is cleared below.
  if (std::ranges::any_of(painted, [](Color32 pixel) { return pixel.a > 0; }))
    sheet = std::make_shared<std::vector<Color32>>(blank_);
  std::ranges::fill(painted, Color32());
}

void ZunaMakeupPaintKit::PaintPost() {
  if (!mTargetTexture) return;
  Compose(touchedRows_, m_MixMode == 0);
  mTargetTexture->Apply();
}

void ZunaMakeupPaintKit::ResetCurrentLayer() {
  if (!mCurrentCanvasLayer || !mTargetTexture) return;
  mCurrentCanvasLayer->Reset(mTargetTexture->Height());
  // The removed paint may have been anywhere, so the whole texture counts as touched.
  std::fill(touched_.begin(), touched_.end(), Span{0, mTargetTexture->Width()});
  Compose({0, mTargetTexture->Height()}, true);
  mTargetTexture->Apply();
}

bool ZunaMakeupPaintKit::TakeLayers(const ZunaMakeupPaintKit& from) {
  // Rows are taken over as they are, so both textures must have the same width and height.
  if (!mTargetTexture || !from.mTargetTexture || mTargetTexture->Size() != from.mTargetTexture->Size()) return false;
  mSortedCanvasLayers.clear();
  mCurrentCanvasLayer = nullptr;
  for (const auto& layer : from.mSortedCanvasLayers) {
    mSortedCanvasLayers.push_back(Engine::Make<ZunaMakeupCanvasLayer>(layer->LayerId, 0));
    // Copies the pointers to the rows, not their pixels. Afterwards there is no current layer, so
    // one must be chosen before painting goes on.
    mSortedCanvasLayers.back()->LayerPixels = layer->LayerPixels;
  }
  std::fill(touched_.begin(), touched_.end(), Span{0, mTargetTexture->Width()});
  Compose({0, mTargetTexture->Height()}, true);
  mTargetTexture->Apply();
  return true;
}

void ZunaMakeupPaintKit::Reset() {
  for (const auto& layer : mSortedCanvasLayers) layer->Reset(static_cast<int>(touched_.size()));
  // No composing is needed, since the kept picture overwrites the whole texture below.
  std::fill(touched_.begin(), touched_.end(), Span());
  touchedRows_ = {};
  if (!mTargetTexture) return;
  mTargetTexture->SetPixels(mTargetOriginPixels);
  mTargetTexture->Apply();
}

void ZunaMakeupPaintKit::ApplyToTarget() {
  if (!mTargetTexture) return;
  // Brings in marks not shown yet, before the result becomes the new picture. Reset then empties
  // the layers, or their paint would be laid over itself.
  PaintPost();
  const auto pixels = mTargetTexture->Pixels();
  mTargetOriginPixels.assign(pixels.begin(), pixels.end());
  Reset();
}

void ZunaMakeupPaintKit::ResetByTexture(const Ref<Engine::Texture>& originTexture) {
  CleanTexture();
  if (!originTexture) return TellThatTextureIsMissing();
  ShowTexture(originTexture->Copy());
}

void ZunaMakeupPaintKit::Compose(Span rows, bool withBase) {
  // Room for one part from each layer and one from the picture, the most that Composed can store.
  mPixelColorBuffers.resize(mSortedCanvasLayers.size() + 1);
  const auto pixels = mTargetTexture->EditPixels();
  // Starts inside out, so that the first touched row sets both ends; if none is touched it stays
  // so and Touch is skipped.
  Span columns{mTargetTexture->Width(), 0};
  for (int y = rows.from; y < rows.to; ++y) {
    // Takes the span and clears it in one go, so the row is not composed again until it is painted
    // again.
    const Span span = std::exchange(touched_[static_cast<std::size_t>(y)], {});
    if (span.from == span.to) continue;
    columns = {std::min(columns.from, span.from), std::max(columns.to, span.to)};
    sheets_.clear();
    for (const auto& layer : std::views::reverse(mSortedCanvasLayers))
      if (const auto& sheet = layer->LayerPixels[static_cast<std::size_t>(y)]) sheets_.push_back(sheet->data());
    const auto row = static_cast<std::size_t>(y) * static_cast<std::size_t>(mTargetTexture->Width());
    const Color32* const base = withBase ? &mTargetOriginPixels[row] : nullptr;
    for (auto x = static_cast<std::size_t>(span.from); x < static_cast<std::size_t>(span.to); ++x)
      pixels[row + x] = Composed(x, base);
  }
  touchedRows_ = {};
  if (columns.to > columns.from)
    mTargetTexture->Touch(columns.from, rows.from, columns.to - columns.from, rows.to - rows.from);
}

// The upper layers take their part of the texel first; what they leave of it falls to the lower ones, and then to the
// picture.
Color32 ZunaMakeupPaintKit::Composed(std::size_t column, const Color32* base) {
  int alpha = 0, red = 0, green = 0, blue = 0;
  std::size_t givers = 0;
  const auto give = [&](Color32 color) {
    if (color.a == 0) return;
    // A colour gets at most the alpha still free. An upper layer of alpha 155 leaves 100 to a
    // lower one of 200; with reds of 200 and 50 the sum is 36000, which over 255 gives 141.
    color.a = static_cast<std::uint8_t>(std::min<int>(color.a, 255 - alpha));
    alpha += color.a;
    red += color.r * color.a;
    green += color.g * color.a;
    blue += color.b * color.a;
    mPixelColorBuffers[givers++] = color;
  };
  for (std::size_t i = 0; i < sheets_.size() && alpha < 255; ++i) give(sheets_[i][column]);
  // Without paint the picture's texel is returned unchanged, with its own alpha.
  if (givers == 0) return base ? base[column] : Color32();
  if (base && alpha < 255) give(base[column]);

  const auto byte = [](int value) { return static_cast<std::uint8_t>(value); };
  if (alpha == 255) return {byte(red / 255), byte(green / 255), byte(blue / 255), 255};
  if (givers == 1) {
    const Color32& only = mPixelColorBuffers[0];
    return {only.r, only.g, only.b, byte(alpha)};
  }
  // The parts do not fill up 255, so their weights are stretched to it. Alphas of 100 and 50 count
  // as 170 and 85; reds of 200 and 50 then give 38250, which over 255 is 150, and the result keeps
  // alpha 150.
  red = green = blue = 0;
  for (std::size_t i = 0; i < givers; ++i) {
    const Color32& part = mPixelColorBuffers[i];
    red += part.r * part.a * 255 / alpha;
    green += part.g * part.a * 255 / alpha;
    blue += part.b * part.a * 255 / alpha;
  }
  return {byte(red / 255), byte(green / 255), byte(blue / 255), byte(alpha)};
}

}  // namespace Brisel
