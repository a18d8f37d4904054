#pragma once

// A shape that rays hit. Only its outside counts: a ray that begins inside goes through.

#include <optional>

#include "engine/world/Component.h"
#include "engine/world/Transform.h"

namespace Engine {

class Collider;

struct RayHit {
  Ref<Collider> collider;
  Vector3 point;
  float distance = 0;
  Vector2 texel;   // on a mesh, where the hit lies on its texture
  Vector2 texel2;  // and in the second set
  explicit operator bool() const { return bool(collider); }
  Ref<Transform> Place() const;  // of the collider
};

class Collider : public Component {
 public:
  // Against this one alone, whatever its layer. Nothing hits an inactive or disabled one.
  RayHit Raycast(const Ray& ray, float length) const;

  void WhenEnabled() override;
  void WhenDisabled() override;

 protected:
  struct Touch {
    float distance;
    Vector2 texel;
    Vector2 texel2;
  };
  // The ray's direction has a length of one.
  virtual std::optional<Touch> Meet(const Ray& ray, float length) const = 0;

  // The ray as the unscaled shape sees it, and how large the shape is.
  Ray Turned(const Ray& ray, const Vector3& center) const;
  Vector3 Size() const;
};

inline Ref<Transform> RayHit::Place() const { return &collider->GetTransform(); }

}  // namespace Engine
