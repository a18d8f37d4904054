#pragma once

#include "engine/wiring/Event.h"

namespace Game {

class GameButtonStateControl;

struct GoldBuySignal : Engine::Signal<Engine::Ref<GameButtonStateControl>> {};  // this item is being paid
struct ReleaseGoldLockSignal : Engine::Signal<> {};                             // the last coin has arrived

// Lets the counter run up by so much, or to what the player really has.
struct GoldUpdateSignal : Engine::Signal<int, bool> {};

}  // namespace Game
