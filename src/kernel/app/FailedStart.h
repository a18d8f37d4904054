#pragma once

#include <string>

namespace Quillo {

// The game cannot start. Writes why, shows the player a plain message and ends the program with an exit code. Only the
// first reason counts.
void FailStart(const std::string& reason);
bool StartHasFailed();

}  // namespace Quillo
