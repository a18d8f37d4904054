#pragma once

#include "engine/wiring/Promise.h"

namespace Quillo {

// Starts the publisher's native kit.
class INexaCoreInitializer {
 public:
  virtual ~INexaCoreInitializer() = default;
  virtual Engine::Ref<Engine::Promise<>> Init() = 0;
};

}  // namespace Quillo
