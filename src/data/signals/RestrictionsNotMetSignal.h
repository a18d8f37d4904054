#pragma once

#include <vector>

#include "engine/wiring/Event.h"

namespace Quillo {

struct GameElementData;

struct RestrictionsNotMetSignal : Engine::Signal<std::vector<GameElementData>> {};

}  // namespace Quillo
