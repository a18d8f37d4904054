#pragma once

// Popups by their key. Whoever wants all of them gone sends the last one.

#include <string>

#include "engine/wiring/Event.h"

namespace Brisel {

struct ZunaPopupShowSignal : Engine::Signal<std::string> {};
struct ZunaPopupClosedSignal : Engine::Signal<std::string> {};
struct ZunaRemovePopupSignal : Engine::Signal<> {};

}  // namespace Brisel
