#pragma once

#include "kernel/wiring/BaseContext.h"

namespace Quillo {

// What the views of the game can be injected with, besides the cross-context bindings of the application.
class GameContext : public BaseContext {
 public:
  static inline RoomBindings rooms;

  explicit GameContext(Engine::GameObject& view);
};

}  // namespace Quillo
