#pragma once

// The player's currencies: before an amount moves, after it did, and when one is asked for that was never held.

#include "engine/wiring/Event.h"

namespace Quillo {

struct CurrencyStateData;
struct GameElementData;

struct CurrencyIncreasingSignal : Engine::Signal<GameElementData> {};
struct CurrencyDecreasingSignal : Engine::Signal<GameElementData> {};
struct UpdateCurrencySignal : Engine::Signal<Engine::Ref<CurrencyStateData>> {};
struct InsufficientCurrencySignal : Engine::Signal<Engine::Ref<CurrencyStateData>> {};

}  // namespace Quillo
