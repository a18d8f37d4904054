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

constexpr Engine::EnumName FlowDisconnectReasonNames[] = {
    {"Undefined", 0},    {"NoInternet", 1}, {"CantReachServer", 2},    {"ServerInternalError", 3},
    {"ExpiredToken", 4}, {"SwitchUser", 5}, {"ClientUpdateStarted", 6}};
inline std::span<const Engine::EnumName> NamesOf(FlowDisconnectReason) { return FlowDisconnectReasonNames; }

}  // namespace Quillo
