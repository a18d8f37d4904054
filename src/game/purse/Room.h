#pragma once

// Coins and fans: their counters, prices and rewards.

namespace Game {

void RegisterPurse();

}  // namespace Game
