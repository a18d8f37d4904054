#pragma once

#include "engine/world/Ref.h"

namespace Quillo {

// How a popup of the publisher's ended, as a number, and what came with it.
struct PopupResult {
  PopupResult(std::int32_t result = 0) : Result(result) {}

  std::int32_t Result;
  Engine::Ref<Engine::Shared> Payload;
};

}  // namespace Quillo
