#pragma once

#include "engine/world/Component.h"
#include "engine/world/Transform.h"

namespace Engine {

// Lets its object fly and fall. It meets nothing on its way.
class Rigidbody final : public Component {
 public:
  Vector3 velocity;  // units of the world a second
  bool useGravity = true;
  float mass = 1;

  // Pushes it in the next step.
  void AddForce(const Vector3& force) { force_ += force; }

  void WhenEnabled() override;
  void WhenDisabled() override;
  void Fields(Archive& fields) override;

  void Step(float seconds);

 private:
  Vector3 force_;
};

}  // namespace Engine
