/*
 * Paints item pictures onto a face texture through a paint kit. Taking an item sets up the kit's
 * brush, mask, canvas layer and pattern; each move then casts rays at the face, leaves marks where
 * they hit, and composes the result once. Finger position and last mark are remembered within a
 * stroke and dropped at its end, so strokes do not join. One variant tints the pattern before the
 * kit mixes it.
 */
#include "activities/salon/makeup/ZunaMakeupControlPaint.h"

#include <algorithm>

#include "characters/paint/ZunaMakeupPaintKit.h"
#include "framework/modules/ZunaRoot.h"

namespace Brisel {

using Engine::Color32;
using Engine::LoadResource;
using Engine::Make;
using Engine::Ref;
using Engine::Texture;
using PaintData = ZunaMakeupCategoryPaintData_PaintTexture;

namespace {

Ref<PaintData> PaintDataOf(ZunaMakeupCategory category) {
  const auto data = ZunaRoot::GetInstance<IZunaMakeupData>()->GetCategoryData(category);
  return data ? data->PaintData.As<PaintData>() : nullptr;
}

constexpr float LongestStep = 16;  // pixels
constexpr int MostSteps = 12;

constexpr Engine::Vector2 LidsAreLarger{1.7f, 3.75f};  // on the second texture places than on the first

// Lashes stand side by side in a low picture.
bool HoldsLashes(const Texture& canvas) { return canvas.Height() * 2 < canvas.Width(); }

// Without their pictures there is no brush, mask or pattern, and then nothing is painted.
Ref<ZunaMakeupBrush> MakeBrush(const PaintData& data, const ZunaMakeupPaintKit& kit, bool isForLids) {
  const auto shape = LoadResource<Texture>(data.paintBrushPath);
  Engine::Vector2 size = data.BrushSize * kit.Fineness();
  // The factors work on each axis: a brush of 20 by 20 becomes 34 by 75.
  if (isForLids) size = size * LidsAreLarger;
  // Each lash changes from root to tip, or loose pieces would float over her eye.
  if (const Texture& canvas = *kit.TargetTexture(); HoldsLashes(canvas))
    size.y = static_cast<float>(canvas.Height()) * 4;
  return shape ? Make<ZunaMakeupBrush>(shape, size, ZunaMakeupBrush::Grey) : nullptr;
}
Ref<ZunaMakeupMask> MakeMask(const PaintData& data) {
  // An empty path means that no place is masked out, while a path that fails to load leaves no
  // mask at all.
  const auto mask = data.paintMaskPath.empty() ? Texture::White() : LoadResource<Texture>(data.paintMaskPath);
  return mask ? Make<ZunaMakeupMask>(mask) : nullptr;
}

// Each mark brings the sheet softly nearer to the pattern, also where another colour lies.
Color32 BringNearer(Color32 sheet, std::uint8_t mask, std::uint8_t brush, Color32, Color32 pattern) {
  if (mask == 0 || brush == 0) return sheet;
  // The two alphas weigh the colours. With sheet and pattern opaque and a brush of 51, fresh is
  // 13005 and old 52020, so share is 51 and a red of 100 moves towards 200 by a fifth, to 120; the
  // next mark makes it 136. On a clear sheet old is 0 and share 255, so the pattern's colour comes
  // in unmixed and only alpha grows softly.
  const int fresh = pattern.a * brush, old = sheet.a * (255 - brush);
  // A clear pattern under a full brush makes both weights 0, so the test also keeps the division
  // from failing. With share 0 the colour stays and only alpha falls.
  const int share = fresh == 0 ? 0 : 255 * fresh / (fresh + old);
  const auto mix = [](int from, int to, int amount) {
    return static_cast<std::uint8_t>(from + (to - from) * amount / 255);
  };
  const std::uint8_t alpha = mix(sheet.a, pattern.a, brush);
  if (alpha == 0) return {};
  return {mix(sheet.r, pattern.r, share), mix(sheet.g, pattern.g, share), mix(sheet.b, pattern.b, share), alpha};
}

Ref<ZunaMakeupPattern> MakePattern(const std::string& path) {
  const auto picture = LoadResource<Texture>(path);
  return picture ? Make<ZunaMakeupPattern>(picture, ZunaMakeupPattern::FillMode::CanvasArea) : nullptr;
}

}  // namespace

ZunaMakeupControlPaint::ZunaMakeupControlPaint(const Ref<Engine::GameObject>& target,
                                               const std::string& materialProperty, bool bakeMesh,
                                               const Ref<Texture>& sampleTexture, bool useUV2)
    : ZunaMakeupControlExecutorBase(target, materialProperty, bakeMesh), m_UseUV2(useUV2) {
  const auto material = m_Renderer->GetMaterial();
  if (sampleTexture)
    material->SetTexture(m_MaterialProperty, sampleTexture);
  else if (!material->GetTexture(m_MaterialProperty))
    material->SetTexture(m_MaterialProperty, Texture::Create(512, 512));  // a layer without paint
  // The material has its texture by now, so the kit finds a canvas even on a layer that had none.
  m_PaintKit = Make<ZunaMakeupPaintKit>(Ref(&m_Renderer->Object()), m_MaterialProperty);
  const auto& canvas = m_PaintKit->TargetTexture();
  // Lashes keep the kit's own way of mixing pixels.
  if (canvas && !HoldsLashes(*canvas)) m_PaintKit->PaintPixelFunc = BringNearer;
}

void ZunaMakeupControlPaint::SwitchItem(const Item& oldData, const Item& newData) {
  const auto data = newData ? PaintDataOf(newData->Category) : nullptr;
  // MakeBrush dereferences the canvas, so a kit without one must be turned away here. The kit then
  // keeps its former brush and pattern.
  if (!data || !m_PaintKit->TargetTexture()) return;
  // Categories on the same part share this executor, so a new category brings its own brush, mask
  // and canvas layer. Another item of the same category changes at most the pattern.
  if (!oldData || oldData->Category != newData->Category) {
    m_PaintKit->CurrentBrush = MakeBrush(*data, *m_PaintKit, m_UseUV2);
    m_PaintKit->CurrentPaintMask = MakeMask(*data);
    m_PaintKit->SetCurrentCanvasLayer(data->paintLayerId);
  }
  if (!oldData || oldData->m_TexturePath != newData->m_TexturePath)
    m_PaintKit->CurrentPattern = MakePattern(newData->m_TexturePath);
  // Comes last, when the kit has let go of the pictures it no longer uses.
  Engine::Resources::UnloadUnused();
}

void ZunaMakeupControlPaint::PaintDirectly() {
  if (!m_PaintKit->CurrentBrush) return;
  m_PaintKit->CurrentBrush->SetSize(2048);
  m_PaintKit->Paint({});
  m_PaintKit->PaintEnd();
}

// The kit itself fills the way between two marks. But lashes are thin: a quick finger would jump over them between two
// frames.
bool ZunaMakeupControlPaint::OnPaint(Engine::Vector2 screenPos) {
  const auto& canvas = m_PaintKit->TargetTexture();
  const Engine::Vector2 from = m_Moves && canvas && HoldsLashes(*canvas) ? m_LastScreenPos : screenPos;
  // A lash stroke that jumps 100 pixels gets 6 steps of about 17 pixels; one of 300 would need 18
  // and is held to 12 steps of 25, which bounds the rays cast in one move. Where from equals
  // screenPos the distance is 0, and the lower bound of 1 still paints the spot itself.
  const int steps = std::clamp(static_cast<int>(Engine::Distance(from, screenPos) / LongestStep), 1, MostSteps);
  bool touched = false;
  for (int step = 1; step <= steps; ++step)
    touched |= PaintAt(Engine::Lerp(from, screenPos, static_cast<float>(step) / static_cast<float>(steps)));
  // Once for the whole move, after its marks, and not at all when the tool missed.
  if (touched) m_PaintKit->PaintPost();
  m_Moves = true;
  // Kept after a miss too, so the next lash move starts where the finger really was.
  m_LastScreenPos = screenPos;
  m_PaintValid |= touched;
  return touched;
}

bool ZunaMakeupControlPaint::PaintAt(Engine::Vector2 screenPos) {
  const Engine::RayHit hit = Touch(screenPos);
  if (!hit) return false;
  const Engine::Vector2 place = m_UseUV2 ? hit.texel2 : hit.texel;
  // Too near to the last mark, nothing is added, but it is still a touch: otherwise a resting
  // finger would seem to have left the face.
  if (!IsAway(place)) return true;
  for (int mark = 0; mark < MarksPerMove(); ++mark) m_PaintKit->Paint(place, false);
  m_LastMark = place;
  return true;
}

// Marks on one another get hard rims: a slow finger leaves no more of them than a quick one.
bool ZunaMakeupControlPaint::IsAway(Engine::Vector2 place) const {
  // The first touch of a stroke has nothing to keep away from. CanPaint is asked before the lines
  // below use the kit's canvas and brush.
  if (!m_LastMark || !m_PaintKit->CanPaint()) return true;
  // Measured in pixels of the texture from the last mark, not the last move, so small moves add up
  // until they count. With a width of 512 and a spacing of 10, a way of 0.01 is 5.12 pixels and
  // passes the half; 0.009 is about 4.6 and does not. The axis with the larger ratio decides.
  const Engine::Vector2 way = (place - *m_LastMark) * m_PaintKit->TargetTexture()->Size();
  const Engine::Vector2 spacing = m_PaintKit->CurrentBrush->PointMaxSpacing();
  return std::max(std::abs(way.x) / spacing.x, std::abs(way.y) / spacing.y) > 0.5f;
}

bool ZunaMakeupControlPaint::OnPaintEnd() {
  m_PaintKit->PaintEnd();
  m_Moves = false;
  // Without this, a new stroke that starts near the end of the old one would leave no first mark.
  m_LastMark.reset();
  return ZunaMakeupControlExecutorBase::OnPaintEnd();
}

// The eraser asks with each move, and the whole picture is composed anew.
void ZunaMakeupControlPaint::Erase() {
  const auto& layer = m_PaintKit->CurrentCanvasLayer();
  // Only the layer chosen by the current category is cleared, so what other categories painted on
  // their own layers of this part stays.
  if (layer && !layer->IsEmpty()) m_PaintKit->ResetCurrentLayer();
}

ZunaMakeupControlPaintBlendColor::ZunaMakeupControlPaintBlendColor(const Ref<Engine::GameObject>& target,
                                                                   const std::string& materialProperty, bool bakeMesh,
                                                                   const Ref<Texture>& sampleTexture, bool useUV2)
    : ZunaMakeupControlPaint(target, materialProperty, bakeMesh, sampleTexture, useUV2) {
  // Takes the place of the function set by the base constructor. It holds a bare pointer to this
  // executor, so the kit must not paint after the executor is gone.
  m_PaintKit->PaintPixelFunc = [this](auto... texel) { return PaintPixelBlendColor(texel...); };
  // Undoes the base's choice of a baked mesh: the tool meets the model's own mesh here.
  m_MeshCollider->SetMesh(m_Renderer->GetMesh());
}

Color32 ZunaMakeupControlPaintBlendColor::PaintPixelBlendColor(Color32 pLayerColor, std::uint8_t pMaskAlpha,
                                                               std::uint8_t pBrushAlpha, Color32 pBrushMixColor,
                                                               Color32 pPatternColor) const {
  const auto tint = [](int pattern, int blend) { return static_cast<std::uint8_t>(pattern * blend / 255); };
  // Each channel is multiplied: 200 under a blend of 128 gives 100, and the default white leaves
  // the pattern as it is. Alpha is passed on, so the tint does not change how strongly it covers.
  const Color32 tinted{tint(pPatternColor.r, m_BlendColor.r), tint(pPatternColor.g, m_BlendColor.g),
                       tint(pPatternColor.b, m_BlendColor.b), pPatternColor.a};
  return m_PaintKit->PaintPixel(pLayerColor, pMaskAlpha, pBrushAlpha, pBrushMixColor, tinted);
}

}  // namespace Brisel
