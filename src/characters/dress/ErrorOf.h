#pragma once

#include <string>

namespace Engine {
class Component;
}

namespace Brisel {

// An error in the log that begins with who tells it: "[zuna<ZunaRoleDress>]->...".
void LogErrorOf(const Engine::Component& teller, const std::string& text);

}  // namespace Brisel
