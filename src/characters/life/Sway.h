#pragma once

// Who is carried from place to place faster than anybody walks does not glide like cardboard: her feet go ahead, her
// body follows, swings over when they stop, and settles. Beside her animator, below the object that is moved.

#include "engine/values/Vector.h"
#include "engine/world/Component.h"

namespace Brisel {

class Sway : public Engine::Component {
 public:
  void WhenDisabled() override;
  void LateEachFrame() override;

 private:
  void Swing(const Engine::Vector3& speed, float seconds);
  void Stand();

  Engine::Vector3 place_;
  bool moved_ = false;  // in the frame before
  bool swings_ = false;
  Engine::Vector3 lean_;  // degrees along each way, and how fast it changes in a second
  Engine::Vector3 swing_;
  float height_ = 0;
};

}  // namespace Brisel
