#pragma once

#include "engine/wiring/Event.h"

namespace Game {

class GameButtonStateControl;

struct GoldBuySignal : Engine::Signal<Engine::Ref<GameButtonStateControl>> {};  // this item is being paid
struct ReleaseGoldLockSignal : Engine::Signal<> {};                             // the last coin has arrived

// So much gold has arrived, and whether it was the last of its gift: the counter runs up. With 0 and true it shows all
// at once.
struct GoldUpdateSignal : Engine::Signal<int, bool> {};

}  // namespace Game
