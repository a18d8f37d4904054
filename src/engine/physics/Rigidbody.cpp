/*
 * Moves a body by its velocity, which gravity and the gathered force change first, and lists it
 * while it is enabled.
 */
#include "engine/physics/Rigidbody.h"

#include "engine/physics/Room.h"

namespace Engine {

void Rigidbody::Step(float seconds) {
  // One step uses the force up. Gravity is added after the division, so mass does not change the
  // fall.
  Vector3 push = std::exchange(force_, {}) / mass;
  if (useGravity) push.y -= 9.81f;
  velocity += push * seconds;
  if (velocity != Vector3()) GetTransform().SetPosition(GetTransform().Position() + velocity * seconds);
}

void Rigidbody::WhenEnabled() { BodiesInPlay().Add(*this); }
void Rigidbody::WhenDisabled() { BodiesInPlay().Remove(*this); }

void Rigidbody::Fields(Archive& fields) {
  Component::Fields(fields);
  fields("velocity", velocity)("useGravity", useGravity)("mass", mass);
}

}  // namespace Engine
