#pragma once

// Lets a girl blink when she likes, now and then twice. Beside her animator. Clips that tell something close her eyes
// themselves.

#include <array>

#include "engine/world/Component.h"

namespace Brisel {

class Blink : public Engine::Component {
 public:
  void WhenCreated() override;

 private:
  void Pose(float seconds);
  bool StandsBy() const;

  float in_ = 0;  // seconds to the moment at which her eyes are shut
  std::array<Engine::Ref<Engine::Transform>, 2> lids_;
};

}  // namespace Brisel
