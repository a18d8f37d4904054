#pragma once

#include <functional>
#include <string>

#include "engine/wiring/Event.h"

namespace Brisel {

// Asks for a picture file to go into the player's album. Who asks may hear whether it did.
struct SaveImageSignal : Engine::Signal<std::string, std::function<void(bool)>> {};

struct RequestGeneralLocalNotificationSignal : Engine::Signal<> {};

}  // namespace Brisel
