#pragma once

#include <cstdint>
#include <span>

#include "engine/values/Names.h"

namespace Quillo {

// Why the game left the server. Its owner calls it `ModelSyncService::FlowDisconnectReason`.
enum class FlowDisconnectReason : std::int32_t {
  Undefined,
  NoInternet,
  CantReachServer,
  ServerInternalError,
  ExpiredToken,
  SwitchUser,
  ClientUpdateStarted
};

inline std::span<const Engine::EnumName> NamesOf(FlowDisconnectReason) {
  return Engine::ReadNames<FlowDisconnectReason>();
}

}  // namespace Quillo
