#pragma once

// Rewards that fly to the counters as a handful of pieces. The player has them already, see Reward.h.

#include <vector>

#include "engine/values/Vector.h"
#include "engine/wiring/Event.h"

namespace Game {

// Where each piece appears (from x to y of its entry), how many pieces, the whole amount, and whether it is fans.
struct GenerateStarSingal : Engine::Signal<std::vector<Engine::Vector2>, int, int, bool> {};
struct GoldMoveFinishSignal : Engine::Signal<int, bool> {};  // a piece has arrived: its share, whether it is fans
struct GoldAddSignal : Engine::Signal<int> {};
struct DestoryStarSingal : Engine::Signal<> {};  // all that are left fly at once

}  // namespace Game
