#include "engine/render/CanvasPainter.h"

#include <algorithm>
#include <bit>
#include <cmath>

#include "engine/render/Camera.h"

namespace Engine {
namespace {

constexpr float GroupDepth = 1 / 128.f;

// How texels lie on the pixels, judged by the first triangle.
struct Fit {
  bool smaller;  // more than four on a pixel; up to there the picture itself is sharper than its half
  bool exact;    // each on one pixel
};
Fit FitOf(const Texture& texture, std::span<const ScreenPoint> points, std::span<const std::uint32_t> indices,
          Vector2 targetSize) {
  struct Corner {
    Vector2 pixel, texel;
  };
  const auto corner = [&](std::size_t i) -> Corner {
    const ScreenPoint& point = points[indices[i]];
    const Vector2 place = Vector2(point.place.x, point.place.y) / point.place.w;
    return {(place + Vector2{1, 1}) * targetSize / 2, point.texel * texture.Size()};
  };
  const Corner a = corner(0), b = corner(1), c = corner(2);
  const auto area = [](Vector2 p, Vector2 q) { return std::abs(p.x * q.y - p.y * q.x); };
  const bool smaller = area(b.texel - a.texel, c.texel - a.texel) > area(b.pixel - a.pixel, c.pixel - a.pixel) * 4;

  // The same whole number of pixels lies between each corner and its texel.
  const Vector2 shift = a.pixel - a.texel;
  const auto lies = [&](const Corner& one) { return Distance(one.pixel - one.texel, shift) < 0.02f; };
  const Vector2 off = shift - Vector2{std::round(shift.x), std::round(shift.y)};
  return {smaller, off.Length() < 0.02f && lies(b) && lies(c)};
}

}  // namespace

Matrix4 DepthBetween(float near, float far) {
  Matrix4 squeeze;
  squeeze.m[10] = (far - near) / 2;
  squeeze.m[14] = (far + near) / 2;
  return squeeze;
}

CanvasPainter::CanvasPainter(const CameraView& view, const HiddenRegions& hidden, Batch& batch, CanvasPlace place)
    : view_(view),
      hidden_(hidden),
      batch_(batch),
      place_(place),
      depth_(place == CanvasPlace::Behind ? BehindScene - GroupDepth / 8
             : view.camera                ? SceneNear
                                          : CanvasesNear) {}

void CanvasPainter::Triangles(const Ref<Texture>& texture, const Ref<Material>& material,
                              std::span<const UiVertex> vertices, std::span<const std::uint32_t> indices, bool opaque) {
  if (indices.size() < 3) return;
  End();
  const std::uint32_t first = batch_.PointCount();
  std::uint32_t alphas = 0xff000000;
  for (const UiVertex& vertex : vertices) {
    Vector4 place = view_.toScreen * Vector4{vertex.place.x, vertex.place.y, vertex.place.z, 1};
    place.z = depth_ * place.w;
    batch_.points.push_back({place, vertex.texel, vertex.texel, std::bit_cast<Color32>(vertex.color)});
    alphas &= vertex.color;
  }
  DrawState state = clip_;
  state.texture = texture;
  state.material = material;
  if (material) state.tint = material->MainColor();
  const bool solid = opaque || (alphas == 0xff000000 && state.tint.a >= 1 && (!texture || texture->IsOpaque()));
  state.blending = material && material->GetShader().blending != Blending::Over ? material->GetShader().blending
                   : solid                                                      ? Blending::None
                                                                                : Blending::Over;
  state.testsDepth = place_ == CanvasPlace::Behind;
  if (texture) {
    const Fit fit = FitOf(*texture, std::span(batch_.points).subspan(first), indices, view_.size);
    state.smaller = fit.smaller;
    if (!fit.smaller && !texture->IsRepeating()) state.copy = 0;
    state.exact = fit.exact && indices.size() == 6;  // of many pictures, others may lie between the pixels
  }
  batch_.Begin(state);
  for (const std::uint32_t index : indices) batch_.indices.push_back(first + index);
}

void CanvasPainter::Draw(Renderer& renderer) {
  if (view_.camera && !(view_.camera->cullingMask >> renderer.Object().Layer() & 1)) return;
  if (!view_.Sees(renderer.WorldBounds())) return;
  if (!group_) {
    group_.emplace(view_, hidden_, batch_, clip_);
    groupStart_ = batch_.PointCount();
  }
  group_->Add(renderer);
}

void CanvasPainter::End() {
  if (!group_) return;
  group_->DrawSolid();
  group_->DrawBlended();
  group_.reset();

  // The group takes the next slice of depth for itself, so no other mesh can hide it or stick out of it.
  const auto points = std::span(batch_.points).subspan(groupStart_);
  float near = 1e9f, far = -1e9f;
  for (const ScreenPoint& point : points) {
    near = std::min(near, point.place.z / point.place.w);
    far = std::max(far, point.place.z / point.place.w);
  }
  const float slice = place_ == CanvasPlace::Behind ? GroupDepth / 16 : GroupDepth;
  const float scale = slice / std::max(far - near, 1e-6f);
  for (ScreenPoint& point : points) {
    const float part = (point.place.z / point.place.w - near) * scale;
    point.place.z = (depth_ - slice + part) * point.place.w;
  }
  depth_ -= slice;
}

void CanvasPainter::Clip(const Rect* pixels) {
  End();
  clip_.clips = pixels != nullptr;
  clip_.clip = {};
  if (!pixels) return;
  // To whole pixels: sums of floats end a little beside them.
  const Vector2 low = {std::round(pixels->x), std::round(pixels->y)};
  clip_.clip = {low.x, low.y, std::round(pixels->Max().x) - low.x, std::round(pixels->Max().y) - low.y};
}

}  // namespace Engine
