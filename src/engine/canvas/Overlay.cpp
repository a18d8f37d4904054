#include "engine/canvas/Overlay.h"

#include <vector>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Fonts.h"
#include "engine/render/Material.h"
#include "engine/render/Texture.h"
#include "engine/world/RunState.h"

namespace Engine::Overlay {
namespace {

struct Part {
  Rect place;
  Color color;
  Ref<Texture> texture;
  std::string text;
  float size = 0;
  Align align = Align::Left;
  VerticalAlign vertical = VerticalAlign::Top;
};

std::vector<Part> parts;
const ResetsWithRun resets([] { parts.clear(); });

// From pixels below the upper left corner to canvas units about the middle.
Rect OnCanvas(const Rect& pixels) {
  const Vector2 screen = ScreenSize();
  const float unit = PixelsPerUnit();
  return {(pixels.x - screen.x / 2) / unit, (screen.y / 2 - pixels.Max().y) / unit, pixels.width / unit,
          pixels.height / unit};
}

}  // namespace

Rect Screen() {
  const Vector2 size = ScreenSize();
  return {0, 0, size.x, size.y};
}

void Box(const Rect& place, const Color& color) { parts.push_back({place, color, nullptr, {}}); }
void Picture(const Rect& place, const Ref<Texture>& texture, const Color& color) {
  if (texture) parts.push_back({place, color, texture, {}});
}
void Words(const Rect& place, const std::string& text, const Color& color, float size, Align align,
           VerticalAlign vertical) {
  parts.push_back({place, color, nullptr, text, size, align, vertical});
}

void Begin() { parts.clear(); }

void Draw(Painter& painter) {
  for (const Part& part : parts) {
    if (part.color.a <= Graphic::LeastAlpha) continue;
    Shape shape;
    const Rect place = OnCanvas(part.place);
    const bool isText = part.size > 0;
    if (isText)
      AddText(shape, LayOut(part.text, {.size = part.size / PixelsPerUnit(), .width = place.width}),
              {place, part.align, part.vertical, part.color});
    else
      shape.AddQuad(place, {0, 0, 1, 1}, PackColor(part.color));
    const Ref<Texture>& texture = isText ? Fonts::GetTexture() : part.texture;
    if (!shape.indices.empty()) painter.Triangles(texture, nullptr, shape.vertices, shape.indices);
  }
}

}  // namespace Engine::Overlay
