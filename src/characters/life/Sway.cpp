#include "characters/life/Sway.h"

#include <algorithm>
#include <utility>

#include "engine/world/Transform.h"
#include "engine/world/World.h"

namespace Brisel {

using Engine::Vector3;

namespace {

constexpr float Walking = 1.6f, Jumping = 25;  // metres a second: slower she walks, faster she is only put somewhere
constexpr float LeanOfSpeed = 1.5f, MostLean = 7;
constexpr float HeightOfSpeed = 0.016f, MostHeight = 0.1f, Rise = 14;
constexpr float Beats = 2.1f, Damping = 0.38f;  // of the pendulum that her body is: swings a second

}  // namespace

void Sway::WhenDisabled() {
  if (swings_) Stand();
  Component::WhenDisabled();
}

void Sway::LateEachFrame() {
  const float seconds = Engine::TheWorld().FrameTime();
  const Engine::Transform* carrier = GetTransform().Parent();
  if (seconds <= 0 || !carrier) return;
  const Vector3 place = carrier->LocalPosition();
  const Vector3 speed = (place - std::exchange(place_, place)) / seconds;
  const bool moves = speed.Length() > Walking && speed.Length() < Jumping;
  const bool carried = moves && std::exchange(moved_, moves);
  moved_ = moves;
  if (carried || swings_) Swing(carried ? speed : Vector3(), seconds);
}

void Sway::Swing(const Vector3& speed, float seconds) {
  constexpr float Pull = 4 * Engine::Pi * Engine::Pi * Beats * Beats, Brake = 4 * Engine::Pi * Beats * Damping;
  constexpr int Parts = 4;  // of a frame, or the pendulum would gain strength
  const float fast = speed.Length();
  const Vector3 wish = fast > 0 ? speed * (std::min(fast * LeanOfSpeed, MostLean) / fast) : Vector3();
  for (int part = 0; part < Parts; ++part) {
    swing_ += ((wish - lean_) * Pull - swing_ * Brake) * (seconds / Parts);
    lean_ += swing_ * (seconds / Parts);
  }
  height_ += (std::min(fast * HeightOfSpeed, MostHeight) - height_) * std::min(seconds * Rise, 1.f);
  swings_ = fast > 0 || lean_.Length() > 0.05f || swing_.Length() > 0.5f || height_ > 0.001f;
  if (!swings_) return Stand();
  const Vector3 lean = GetTransform().Parent()->LocalRotation().Inverse() * lean_;
  GetTransform().SetLocalRotation(Engine::Quaternion::FromAngles({-lean.z, 0, lean.x}));
  GetTransform().SetLocalPosition({0, height_, 0});
}

void Sway::Stand() {
  swings_ = false;
  lean_ = swing_ = {};
  height_ = 0;
  GetTransform().SetLocalRotation({});
  GetTransform().SetLocalPosition({});
}

}  // namespace Brisel
