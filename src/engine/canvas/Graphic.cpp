#include "engine/canvas/Graphic.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/Canvas.h"
#include "engine/render/Material.h"

namespace Engine {
namespace {

std::uint32_t Multiply(std::uint32_t one, std::uint32_t other) {
  if (one == 0xffffffff) return other;
  if (other == 0xffffffff) return one;
  std::uint32_t product = 0;
  for (int shift = 0; shift < 32; shift += 8)
    product |= ((one >> shift & 0xff) * (other >> shift & 0xff) + 127) / 255 << shift;
  return product;
}

}  // namespace

void Graphic::SetColor(const Color& color) { color_ = color; }

RectTransform& Graphic::Rectangle() const { return static_cast<RectTransform&>(GetTransform()); }
Ref<Canvas> Graphic::GetCanvas() const { return GetAbove<Canvas>(); }

void Graphic::Fields(Archive& fields) {
  fields("color", color_)("hits", hits_)("material", material_);
  if (fields.Reading()) Redraw();
}

bool Graphic::Settle(const Color& tint) {
  const std::uint32_t packed = PackColor(tint);
  const RectTransform& place = Rectangle();
  const Matrix4& matrix = place.Matrix();
  const bool moved = placedVersion_ != place.Version();
  if (built_ && !moved && packed == placedTint_ && !IsStale()) return false;

  if (moved && place.Size() != builtSize_) built_ = false;
  if (!built_ || IsStale()) {
    shape_.vertices.clear();
    shape_.indices.clear();
    builtSize_ = place.Size();
    built_ = true;
    Build(shape_);
  }
  placedVersion_ = place.Version();
  placedTint_ = packed;
  placed_.resize(shape_.vertices.size());
  for (std::size_t i = 0; i < placed_.size(); ++i) {
    const UiVertex& vertex = shape_.vertices[i];
    placed_[i] = {matrix.Point(vertex.place), vertex.texel, Multiply(vertex.color, packed)};
  }
  return true;
}

void Graphic::Measure(const Matrix4& toCanvas) {
  bounds_ = {};
  if (placed_.empty()) return;
  Vector2 low = toCanvas.Point(placed_[0].place), high = low;
  for (const UiVertex& vertex : placed_) {
    const Vector2 place = toCanvas.Point(vertex.place);
    low = {std::min(low.x, place.x), std::min(low.y, place.y)};
    high = {std::max(high.x, place.x), std::max(high.y, place.y)};
  }
  bounds_ = {low.x, low.y, high.x - low.x, high.y - low.y};
  const Vector3 across = toCanvas.Direction(Rectangle().Matrix().Direction({1, 0, 0}));
  straight_ = std::abs(across.y) + std::abs(across.z) < 1e-4f;
}

}  // namespace Engine
