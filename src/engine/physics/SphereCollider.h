#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

class SphereCollider final : public Collider {
 public:
  Vector3 center;
  float radius = 0.5f;  // by the largest scale

  void Fields(Archive& fields) override;

 protected:
  std::optional<Touch> Meet(const Ray& ray, float length) const override;
};

}  // namespace Engine
