#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

// An upright tube with round ends: how girls are tapped.
class CapsuleCollider final : public Collider {
 public:
  Vector3 center;
  float radius = 0.5f;
  float height = 2;  // with both ends

  void Fields(Archive& fields) override;

 protected:
  std::optional<Touch> Meet(const Ray& ray, float length) const override;
};

}  // namespace Engine
