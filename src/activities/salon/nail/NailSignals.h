#pragma once

#include "engine/wiring/Event.h"

namespace Game {

struct NailHideStateGuideSingal : Engine::Signal<> {};  // something is pulled out of a list: no finger is chosen now

}  // namespace Game
