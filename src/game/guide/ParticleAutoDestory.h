#pragma once

#include "engine/world/Component.h"

namespace Game {

// Takes a burst of particles away once the last of them is gone.
class ParticleAutoDestory : public Engine::Component {
 public:
  void EachFrame() override;
};

}  // namespace Game
