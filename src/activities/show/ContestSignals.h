#pragma once

// What happens in the contest, for those who count and show it.

#include "engine/wiring/Event.h"
#include "game/shows/ContestTypes.h"

namespace Game {

struct PartyVoteAddSignal : Engine::Signal<int> {};  // fans
struct PartyVoteReduceSignal : Engine::Signal<> {};
struct TShowSendScoreSignal : Engine::Signal<DanceButtonType, int> {};  // 0 is a miss
struct TShowCameraEffectSignal : Engine::Signal<> {};

}  // namespace Game
