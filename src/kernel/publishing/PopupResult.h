#pragma once

#include "engine/world/Ref.h"

namespace Quillo {

// What a popup of the publisher answers, with whatever belongs to it.
struct PopupResult {
  std::int32_t Result = 0;
  Engine::Ref<Engine::Shared> Payload = nullptr;

  PopupResult(std::int32_t result, Engine::Ref<Engine::Shared> payload = nullptr)
      : Result(result), Payload(std::move(payload)) {}
};

}  // namespace Quillo
