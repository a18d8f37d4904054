#include "engine/canvas/Text.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Fonts.h"
#include "engine/render/Material.h"
#include "engine/render/Texture.h"

namespace Engine {
namespace {

constexpr float LeastFit = 0.74f;  // smaller than that, words break into lines instead

}  // namespace

void Text::SetText(const std::string& text) {
  if (text_ == text) return;
  text_ = text;
  Redraw();
}
void Text::SetOutline(const Color& color, float width) {
  outlineColor_ = color;
  outline_ = width;
  Redraw();
}
void Text::SetRich(bool rich) {
  rich_ = rich;
  Redraw();
}

void Text::SetColor(const Color& color) {
  if (GetColor().WithAlpha(1) != color.WithAlpha(1)) Redraw();
  Graphic::SetColor(color);
}

void Text::Fields(Archive& fields) {
  fields("text", text_)("size", size_)("align", align_)("vertical", vertical_)("outline", outline_);
  fields("outlineColor", outlineColor_)("wrap", wraps_)("fit", fits_)("spacing", spacing_)("rich", rich_);
  Graphic::Fields(fields);
}

Ref<Texture> Text::GetTexture() const { return Fonts::GetTexture(); }

// A text for one line shrinks a little to stay in it. One that may have several takes the largest size that fits.
TextBlock Text::LaidOut() const {
  const Vector2 room = Rectangle().Size();
  float size = size_;
  const auto layOut = [&](float width) { return LayOut(text_, {size, width, spacing_, rich_}); };
  if (!fits_) return layOut(wraps_ ? room.x : 0);

  const float step = size_ * 0.05f;
  for (; !wraps_ && size >= size_ * LeastFit; size -= step)
    if (TextBlock block = layOut(0); block.width <= room.x) return block;
  for (size = size_; size > size_ * LeastFit / 2; size -= step)
    if (TextBlock block = layOut(room.x); !block.cutsWords && block.TextHeight() <= room.y) {
      // Lines of about one length: the last word does not stand alone.
      for (float width = room.x - step; width > 0 && block.lines.size() > 1; width -= step) {
        TextBlock narrower = layOut(width);
        if (narrower.cutsWords || narrower.lines.size() > block.lines.size()) break;
        block = std::move(narrower);
      }
      return block;
    }
  return layOut(room.x);
}

void Text::Build(Shape& shape) {
  generation_ = Fonts::Generation();
  const TextBlock block = LaidOut();
  const Rect room = Rectangle().GetRect();
  if (outline_ > 0) AddText(shape, block, {room, align_, vertical_, outlineColor_, outline_});
  AddText(shape, block, {room, align_, vertical_, GetColor().WithAlpha(1)});
}

bool Text::IsStale() const { return generation_ != Fonts::Generation(); }

}  // namespace Engine
