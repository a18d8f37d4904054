/*
 * Turns a ray of any length into one of length one, lets the shape's own Meet look for a touch and
 * makes a hit in the world of it. Enabling and disabling keep the shared list of colliders up to
 * date.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/Room.h"

namespace Engine {

RayHit Collider::Raycast(const Ray& ray, float length) const {
  const Vector3 direction = ray.direction.Normalized();
  if (direction == Vector3() || !IsActiveAndEnabled()) return {};
  const Ray straight = {ray.origin, direction};
  const std::optional<Touch> touch = Meet(straight, length);
  if (!touch || touch->distance > length) return {};
  return {const_cast<Collider*>(this), straight.At(touch->distance), touch->distance, touch->texel, touch->texel2};
}

// The centre becomes the origin and the rotation is undone, but no scale is taken out, so
// distances along the ray stay those of the world.
Ray Collider::Turned(const Ray& ray, const Vector3& center) const {
  const Quaternion back = GetTransform().Rotation().Inverse();
  return {back * (ray.origin - GetTransform().ToWorld(center)), back * ray.direction};
}

Vector3 Collider::Size() const {
  const Vector3 scale = GetTransform().Scale();
  return {std::abs(scale.x), std::abs(scale.y), std::abs(scale.z)};
}

void Collider::WhenEnabled() { CollidersInPlay().Add(*this); }
void Collider::WhenDisabled() { CollidersInPlay().Remove(*this); }

}  // namespace Engine
