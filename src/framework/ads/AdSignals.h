#pragma once

#include "engine/wiring/Event.h"

namespace Brisel {

struct UpdateRvStatusSignal : Engine::Signal<> {};        // what rewarded videos open may have changed
struct ZunaStoreUpdateStateSignal : Engine::Signal<> {};  // what the player owns may have changed

}  // namespace Brisel
