#pragma once

#include <string>

namespace Quillo {

// For log lines: what belongs to the player alone, such as a name or an account. Only a debug build shows it. Tokens
// and passwords are never written at all.
std::string PrivateText(const std::string& text);

}  // namespace Quillo
