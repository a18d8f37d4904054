#pragma once

// Mystery boxes: items of the inventory that hold a prize by chance.

#include "kernel/commands/GameCommand.h"

namespace Quillo {

class InventoryStateModel;
class RewardConfigModel;
class RewardService;
struct CollectGameElementsSignal;
struct ItemConfigData;
struct MysteryBoxData;
struct MysteryBoxOpenedSignal;

// Opens one. Without a prize it stays closed, and the player keeps it.
class CollectMysteryBoxCommand : public GameCommand {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute(const ItemConfigData& mysteryBoxItem);

 private:
  Engine::Ref<RewardService> rewardService;
  Engine::Ref<RewardConfigModel> rewardConfigModel;
  Engine::Ref<InventoryStateModel> inventoryStateModel;
  Engine::Ref<MysteryBoxOpenedSignal> mysteryBoxOpenedSignal;
};

// Gives the prizes of an opened one again.
class DoubleUpMysteryBoxCommand : public GameCommand {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute(const MysteryBoxData& mbData);

 private:
  Engine::Ref<CollectGameElementsSignal> collectGameElementsSignal;
};

}  // namespace Quillo
