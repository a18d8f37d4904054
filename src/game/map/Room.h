#pragma once

// The town: its houses, car and people, and the daily gift.

namespace Game {

void RegisterMap();

}  // namespace Game
