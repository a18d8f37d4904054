#pragma once

// Keeps the console's lines in a file, so that a player's terminal stays quiet. There are two at most, of a megabyte
// each: this run's and the one before.

#include <string>

namespace Engine {

// Answers false when there is no place to write. Then the lines go to the terminal after all.
bool KeepLog(const std::string& file, bool alsoInTerminal);

// A mistake in a file that people write. It comes to the terminal in any case, where its author sees it.
void LogMistake(const std::string& text);

}  // namespace Engine
