#pragma once

#include "kernel/wiring/BaseContext.h"

namespace Quillo {

// What the whole application can be injected with.
class MainContext : public BaseContext {
 public:
  static inline RoomBindings rooms;

  explicit MainContext(Engine::GameObject& view);
};

}  // namespace Quillo
