#pragma once

// What the hair salon's parts tell one another.

#include "activities/salon/hair/HairsalonCategory.h"
#include "engine/wiring/Event.h"

namespace Game {

// With the step that is done.
struct HairSalonToNextStepSignal : Engine::Signal<HairsalonCategory> {};
struct HairSalonPlayCompletePSSignal : Engine::Signal<HairsalonCategory> {};
struct HairSalonStepFinish : Engine::Signal<HairsalonCategory> {};

struct HairSalonClearWaterSignal : Engine::Signal<> {};
struct HairSalonToggleChangeSignal : Engine::Signal<std::int32_t, bool> {};
struct HairSalonDyeAnimationSignal : Engine::Signal<std::int32_t> {};
struct HairSalonDyeWaterClearSignal : Engine::Signal<std::int32_t> {};
struct HairSalonBacteriaCombResetSignal : Engine::Signal<> {};
struct HairSalonPutdownHairSignal : Engine::Signal<std::int32_t> {};

}  // namespace Game
