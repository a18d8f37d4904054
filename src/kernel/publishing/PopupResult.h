#pragma once

#include "engine/world/Ref.h"

namespace Quillo {

// How a popup of the publisher's ended, as a number, and what came with it.
struct PopupResult {
  std::int32_t Result = 0;
  Engine::Ref<Engine::Shared> Payload = nullptr;

  PopupResult(std::int32_t result, Engine::Ref<Engine::Shared> payload = nullptr)
      : Result(result), Payload(std::move(payload)) {}
};

}  // namespace Quillo
