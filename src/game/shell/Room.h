#pragma once

// The shell of the game: its scene table, its data and what lies between the activities.

namespace Game {

void RegisterShell();

}  // namespace Game
