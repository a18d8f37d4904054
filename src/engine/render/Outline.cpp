#include "engine/render/Outline.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

enum Facing : char { Hidden, Front, Back };

// Clockwise on the screen is the front.
Facing FacingOf(const ScreenPoint& a, const ScreenPoint& b, const ScreenPoint& c) {
  const Vector4 &p = a.place, &q = b.place, &r = c.place;
  if (p.w <= 0 || q.w <= 0 || r.w <= 0) return Hidden;
  const float area = p.x * (q.y * r.w - r.y * q.w) - p.y * (q.x * r.w - r.x * q.w) + p.w * (q.x * r.y - r.x * q.y);
  return area < 0 ? Front : Back;
}

// Where alpha tells how much is seen, the shine it held goes into the light, as it looks on skin of medium colour.
Color32 WithoutShine(const Color32& light, std::uint8_t alpha) {
  const auto brighter = [&](int part) { return static_cast<std::uint8_t>(std::min(part + light.a * 7 / 10, 255)); };
  return {brighter(light.r), brighter(light.g), brighter(light.b), alpha};
}

}  // namespace

void AddOutline(const Mesh& mesh, std::uint32_t first, const std::vector<char>& shown, bool twoSided, bool lit,
                bool layered, Vector2 pixel, Batch& batch, std::vector<std::uint32_t>& indices) {
  std::vector<Facing> facing(mesh.indices.size() / 3, Hidden);
  const auto corner = [&](std::size_t triangle, std::size_t i) -> const ScreenPoint& {
    return batch.points[first + mesh.indices[triangle * 3 + i]];
  };
  for (std::size_t i = 0; i < facing.size(); ++i)
    if (shown[i]) facing[i] = FacingOf(corner(i, 0), corner(i, 1), corner(i, 2));

  for (const MeshEdge& edge : mesh.Edges()) {
    const Facing one = facing[edge.one], another = edge.another == MeshEdge::None ? Hidden : facing[edge.another];
    if (one == another) continue;
    const std::uint32_t triangle = one == Front || another == Hidden ? edge.one : edge.another;
    if (facing[triangle] != Front && !twoSided) continue;

    // The strip lies on the side where the triangle is not. At a seam each triangle has points of its own there.
    const auto own = [&](std::uint32_t point) {
      const auto corners = mesh.indices.begin() + static_cast<std::ptrdiff_t>(triangle) * 3;
      const auto found = std::find_if(corners, corners + 3,
                                      [&](std::uint32_t each) { return mesh.points[each] == mesh.points[point]; });
      return batch.points[first + (found == corners + 3 ? point : *found)];
    };
    const ScreenPoint from = own(edge.from), to = own(edge.to);
    const auto onScreen = [&](const ScreenPoint& p) {
      return Vector2(p.place.x / p.place.w / pixel.x, p.place.y / p.place.w / pixel.y);
    };
    const Vector2 start = onScreen(from), along = onScreen(to) - start;
    const float length = along.Length();
    if (length < 0.3f) continue;
    const Vector2 middle =
        (onScreen(corner(triangle, 0)) + onScreen(corner(triangle, 1)) + onScreen(corner(triangle, 2))) / 3;
    Vector2 out = Vector2(along.y, -along.x) / length;
    const float height = (middle - start).x * out.x + (middle - start).y * out.y;
    if (height > 0) out = -out;
    if (!lit && std::abs(height) < 0.3f) continue;  // the side of a board, seen from the front, would leave dots

    const Vector2 inside = (corner(triangle, 0).texel + corner(triangle, 1).texel + corner(triangle, 2).texel) / 3;
    const float light = !lit ? 1 : facing[triangle] == Front ? 2 : 1.44f;
    const std::uint32_t next = batch.PointCount();
    for (const ScreenPoint& end : {from, to})
      for (const float distance : {0.f, 1.f}) {
        ScreenPoint point = end;
        point.place.x += out.x * pixel.x * distance * end.place.w;
        point.place.y += out.y * pixel.y * distance * end.place.w;
        // At the border of clothes other parts of the texture would shine in; scenery has room round its pictures.
        if (lit) point.texel = Lerp(end.texel, inside, 0.2f);
        // How much is seen of it, and how its light counts. Painted skin always shows its front.
        if (layered)
          point.light = WithoutShine(point.light, distance > 0 ? 0 : 255);
        else
          point.texel2 = {1 - distance, light};
        if (!lit) point.light.a = 0;
        batch.points.push_back(point);
      }
    for (const std::uint32_t i : {0u, 1u, 2u, 2u, 1u, 3u}) indices.push_back(next - first + i);
  }
}

}  // namespace Engine
