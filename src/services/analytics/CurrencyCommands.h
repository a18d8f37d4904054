#pragma once

// Where the analytics can hear of every change of a currency. Nobody asks for that yet.

#include "data/records/GameElementData.h"
#include "engine/wiring/Commands.h"

namespace Quillo {

struct CurrencyIncreasingCommand : Engine::Command {
  void Execute(const GameElementData& /*amount*/) {}
};

struct CurrencyDecreasingCommand : Engine::Command {
  void Execute(const GameElementData& /*amount*/) {}
};

}  // namespace Quillo
