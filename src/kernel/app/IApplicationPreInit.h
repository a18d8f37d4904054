#pragma once

#include "engine/wiring/Event.h"

namespace Quillo {

// Something the start-up waits for before the kernel begins. It stands on the initializer's object or below, and
// reports its end once. A false one ends the game.
class IApplicationPreInit {
 public:
  Engine::Event<bool> Done;

  virtual ~IApplicationPreInit() = default;
  virtual void Init() = 0;
};

}  // namespace Quillo
