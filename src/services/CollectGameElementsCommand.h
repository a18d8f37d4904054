/*
 * A command that takes a list of game elements and hands them on one by one, in the order of the
 * list. The models it changes come from the injector in Wire, so Execute can't come first.
 */
#pragma once

#include <vector>

#include "kernel/commands/GameCommand.h"

namespace Quillo {

class CurrencyStateModel;
class InventoryStateModel;
class ItemConfigModel;
class ProgressStateModel;
struct GameElementData;

// Adds to the player's record what was given.
class CollectGameElementsCommand : public GameCommand {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute(const std::vector<GameElementData>& gameElements);

 private:
  void Collect(const GameElementData& element);
  void CollectItem(const GameElementData& element);

  // Filled by Wire, not by a constructor.
  Engine::Ref<CurrencyStateModel> currencyStateModel;
  Engine::Ref<InventoryStateModel> inventoryStateModel;
  Engine::Ref<ItemConfigModel> itemConfigModel;
  Engine::Ref<ProgressStateModel> progressStateModel;
};

}  // namespace Quillo
