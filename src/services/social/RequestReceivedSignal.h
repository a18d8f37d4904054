#pragma once

#include <vector>

#include "engine/wiring/Event.h"

namespace Quillo {

struct RequestStateData;

// Other players have sent something.
struct RequestReceivedSignal : Engine::Signal<std::vector<Engine::Ref<RequestStateData>>> {};

}  // namespace Quillo
