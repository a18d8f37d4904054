#pragma once

#include <cstdint>
#include <span>

#include "engine/values/Names.h"

namespace Quillo {

// How far the game has come with its server.
enum class SyncLoopState : std::int32_t { LoggingIn, GettingSync, Connected, DisconnectedOnHold };

constexpr Engine::EnumName SyncLoopStateNames[] = {
    {"LoggingIn", 0}, {"GettingSync", 1}, {"Connected", 2}, {"DisconnectedOnHold", 3}};
inline std::span<const Engine::EnumName> NamesOf(SyncLoopState) { return SyncLoopStateNames; }

// When the game talks to its server: all the time, when it is asked to, or never.
enum class SyncType : std::int32_t { Continuous, OnDemand, Off };

constexpr Engine::EnumName SyncTypeNames[] = {{"Continuous", 0}, {"OnDemand", 1}, {"Off", 2}};
inline std::span<const Engine::EnumName> NamesOf(SyncType) { return SyncTypeNames; }

}  // namespace Quillo
