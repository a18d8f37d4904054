#pragma once

// What the daily gifts tell one another.

#include "engine/wiring/Event.h"
#include "engine/world/Transform.h"

namespace Game {

struct DailyProgressSignal : Engine::Signal<int, bool> {};       // the day, and whether its gift is there
struct DailyProgressStateUpdateSignal : Engine::Signal<int> {};  // that day's gift was picked
struct ControlRewardItem : Engine::Signal<bool> {};              // whether closed boxes can be picked
struct GenerCoinGroundSignal : Engine::Signal<Engine::Ref<Engine::Transform>, int> {};  // coins burst from that box

}  // namespace Game
