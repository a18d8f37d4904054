#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

// Interface panels have flat ones.
class BoxCollider final : public Collider {
 public:
  Vector3 center;
  Vector3 size = {1, 1, 1};

  void Fields(Archive& fields) override;

 protected:
  std::optional<Touch> Meet(const Ray& ray, float length) const override;
};

}  // namespace Engine
