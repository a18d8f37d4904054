#pragma once

#include <cstdint>
#include <span>

#include "engine/values/Names.h"

namespace Quillo {

// How far the game has come with its server.
enum class SyncLoopState : std::int32_t { LoggingIn, GettingSync, Connected, DisconnectedOnHold };

inline std::span<const Engine::EnumName> NamesOf(SyncLoopState) { return Engine::ReadNames<SyncLoopState>(); }

// When the game talks to its server: all the time, when it is asked to, or never.
enum class SyncType : std::int32_t { Continuous, OnDemand, Off };

inline std::span<const Engine::EnumName> NamesOf(SyncType) { return Engine::ReadNames<SyncType>(); }

}  // namespace Quillo
