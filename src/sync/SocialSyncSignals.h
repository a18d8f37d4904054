#pragma once

#include "engine/wiring/Event.h"

namespace Quillo {

struct SocialSyncStartedSignal : Engine::Signal<> {};
struct SocialSyncCompletedSignal : Engine::Signal<> {};

}  // namespace Quillo
