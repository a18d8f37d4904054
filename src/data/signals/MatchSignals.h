#pragma once

#include "engine/wiring/Event.h"

namespace Quillo {

struct MatchStateData;

struct MatchStartSignal : Engine::Signal<Engine::Ref<MatchStateData>> {};  // a copy of the record
struct MatchEndSignal : Engine::Signal<> {};
struct MatchScoreUpdatedSignal : Engine::Signal<std::int32_t> {};            // the score before the change
struct MatchRestoreSignal : Engine::Signal<Engine::Ref<MatchStateData>> {};  // nobody sends it yet

}  // namespace Quillo
