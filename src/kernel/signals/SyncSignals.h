#pragma once

// The game server and what it changed. Models load again when their own name is among the texts.

#include <string>
#include <vector>

#include "engine/wiring/Event.h"

namespace Quillo {

enum class FlowDisconnectReason : std::int32_t;

struct ModelSyncStartSignal : Engine::Signal<> {};
struct ModelSyncCompletedSignal : Engine::Signal<> {};
struct ConnectionDisconnectedSignal : Engine::Signal<FlowDisconnectReason> {};

struct SyncStatesSignal : Engine::Signal<std::vector<std::string>> {};       // state ids
struct SyncConfigsSignal : Engine::Signal<std::vector<std::string>> {};      // config tables
struct SyncSharedStateSignal : Engine::Signal<std::vector<std::string>> {};  // shared-state tables

struct ServerResponseSignal : Engine::Signal<std::string> {};
struct UpdateItemsSignal : Engine::Signal<> {};
struct NetworkConnectionChangedSignal : Engine::Signal<bool> {};  // connected

}  // namespace Quillo
