#pragma once

// What happens in the contest, for those who count and show it.

#include "activities/show/ContestTypes.h"
#include "engine/wiring/Event.h"

namespace Game {

struct PartyVoteAddSignal : Engine::Signal<int> {};  // fans
struct PartyVoteReduceSignal : Engine::Signal<> {};
struct TShowSendScoreSignal : Engine::Signal<DanceButtonType, int> {};  // 0 is a miss
struct TShowCameraEffectSignal : Engine::Signal<> {};

}  // namespace Game
