// How a ray meets the plain shapes.

#include <algorithm>
#include <cmath>

#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/SphereCollider.h"

namespace Engine {
namespace {

// Where a ray of length one first comes into a ball round the middle, or nothing.
std::optional<float> MeetBall(const Ray& ray, float radius) {
  const float towards = -Vector3::Dot(ray.origin, ray.direction);
  const float outside = Vector3::Dot(ray.origin, ray.origin) - radius * radius;
  const float root = towards * towards - outside;
  if (outside <= 0 || towards < 0 || root < 0) return std::nullopt;
  return towards - std::sqrt(root);
}

// The same for the side of an upright tube that ends at `half` above and below.
std::optional<float> MeetTube(const Ray& ray, float radius, float half) {
  const float a = ray.direction.x * ray.direction.x + ray.direction.z * ray.direction.z;
  const float b = ray.origin.x * ray.direction.x + ray.origin.z * ray.direction.z;
  const float outside = ray.origin.x * ray.origin.x + ray.origin.z * ray.origin.z - radius * radius;
  const float root = b * b - a * outside;
  if (outside <= 0 || b >= 0 || root < 0 || a <= 0) return std::nullopt;
  const float distance = (-b - std::sqrt(root)) / a;
  if (std::abs(ray.At(distance).y) > half) return std::nullopt;
  return distance;
}

}  // namespace

std::optional<Collider::Touch> BoxCollider::Meet(const Ray& ray, float) const {
  const Ray turned = Turned(ray, center);
  const Vector3 half = size * Size() * 0.5f;
  const float origin[] = {turned.origin.x, turned.origin.y, turned.origin.z};
  const float direction[] = {turned.direction.x, turned.direction.y, turned.direction.z};
  const float edge[] = {half.x, half.y, half.z};
  float enter = 0, leave = INFINITY;
  bool outside = false;
  for (int i = 0; i < 3; ++i) {
    outside |= std::abs(origin[i]) > edge[i];
    if (std::abs(direction[i]) < 1e-9f) {
      if (std::abs(origin[i]) > edge[i]) return std::nullopt;
      continue;
    }
    const float one = (-edge[i] - origin[i]) / direction[i], other = (edge[i] - origin[i]) / direction[i];
    enter = std::max(enter, std::min(one, other));
    leave = std::min(leave, std::max(one, other));
  }
  if (!outside || enter > leave) return std::nullopt;
  return Touch{enter, {}, {}};
}

void BoxCollider::Fields(Archive& fields) {
  Collider::Fields(fields);
  fields("center", center)("size", size);
}

std::optional<Collider::Touch> SphereCollider::Meet(const Ray& ray, float) const {
  const Vector3 scale = Size();
  const auto distance = MeetBall(Turned(ray, center), radius * std::max({scale.x, scale.y, scale.z}));
  return distance ? std::optional(Touch{*distance, {}, {}}) : std::nullopt;
}

void SphereCollider::Fields(Archive& fields) {
  Collider::Fields(fields);
  fields("center", center)("radius", radius);
}

std::optional<Collider::Touch> CapsuleCollider::Meet(const Ray& ray, float) const {
  const Vector3 scale = Size();
  const float wide = radius * std::max(scale.x, scale.z);
  const float half = std::max(height * scale.y / 2 - wide, 0.0f);
  const Ray turned = Turned(ray, center);
  const Vector3 inside = {turned.origin.x, turned.origin.y - std::clamp(turned.origin.y, -half, half), turned.origin.z};
  if (inside.Length() <= wide) return std::nullopt;

  std::optional<float> nearest = MeetTube(turned, wide, half);
  for (const float end : {-half, half}) {
    const auto distance = MeetBall({turned.origin - Vector3(0, end, 0), turned.direction}, wide);
    if (distance && (!nearest || *distance < *nearest)) nearest = distance;
  }
  return nearest ? std::optional(Touch{*nearest, {}, {}}) : std::nullopt;
}

void CapsuleCollider::Fields(Archive& fields) {
  Collider::Fields(fields);
  fields("center", center)("radius", radius)("height", height);
}

}  // namespace Engine
