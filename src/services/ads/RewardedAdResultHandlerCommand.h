#pragma once

#include "kernel/commands/GameCommand.h"

namespace Quillo {

class CurrencyStateModel;
class InventoryStateModel;
struct GameElementData;

// Gives the player what a watched video has earned. What it unlocks is up to the game.
class RewardedAdResultHandlerCommand : public GameCommand {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute(bool watched, const GameElementData& reward);

 private:
  Engine::Ref<CurrencyStateModel> currencyStateModel;
  Engine::Ref<InventoryStateModel> inventoryStateModel;
};

}  // namespace Quillo
