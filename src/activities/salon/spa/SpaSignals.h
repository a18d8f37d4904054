#pragma once

#include "activities/salon/spa/SpaCategory.h"
#include "engine/wiring/Event.h"

namespace Game {

struct SpaCategorySignal : Engine::Signal<SpaCategory> {};  // a step begins
struct SpaNextSignal : Engine::Signal<SpaCategory> {};      // its tools have done it

}  // namespace Game
