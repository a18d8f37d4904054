#pragma once

#include <string>

namespace Quillo {

// The game cannot start. Writes why, shows the player a plain message and ends the program with an exit code. Only the
// first reason counts.
void FailStart(const std::string& reason);
bool StartHasFailed();

// Takes the player's folder for this run. False when another running game has it: then the start has failed. When
// nothing can be written there the player hears of it and can play all the same.
bool TakePlayersFolder();

}  // namespace Quillo
