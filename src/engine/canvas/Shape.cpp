#include "engine/canvas/Shape.h"

namespace Engine {

void Shape::AddQuad(const Rect& place, const Rect& texels, std::uint32_t color) {
  const auto first = static_cast<std::uint32_t>(vertices.size());
  const Vector2 low = place.Min(), high = place.Max(), from = texels.Min(), to = texels.Max();
  vertices.push_back({{low.x, low.y}, {from.x, from.y}, color});
  vertices.push_back({{low.x, high.y}, {from.x, to.y}, color});
  vertices.push_back({{high.x, high.y}, {to.x, to.y}, color});
  vertices.push_back({{high.x, low.y}, {to.x, from.y}, color});
  for (const std::uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) indices.push_back(first + corner);
}

}  // namespace Engine
