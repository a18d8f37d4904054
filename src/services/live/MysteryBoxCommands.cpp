/*
 * Opens a mystery box from the inventory and can give its prizes a second time. The first command
 * checks the item, its reward scheme and the quantity, lets RewardService draw and hand out a
 * prize, then takes the box away and announces the result. The second only sends the same elements
 * through collectGameElementsSignal again, taking no further box.
 */
#include "services/live/MysteryBoxCommands.h"

#include "data/models/InventoryStateModel.h"
#include "data/models/ItemConfigModel.h"
#include "data/models/RewardConfigModel.h"
#include "data/signals/GameSignals.h"
#include "data/signals/ItemSignals.h"
#include "services/live/RewardService.h"

namespace Quillo {

void CollectMysteryBoxCommand::Wire(Engine::Injector& from) {
  GameCommand::Wire(from);
  from.Into(rewardService, rewardConfigModel, inventoryStateModel, mysteryBoxOpenedSignal);
}

void CollectMysteryBoxCommand::Execute(const ItemConfigData& mysteryBoxItem) {
  logger->Log(Tag, "Execute");
  const std::string& rewardConfigId = mysteryBoxItem.itemTypeKey;
  // itemTypeKey is used as a reward id, which holds only for items of the Reward type.
  if (mysteryBoxItem.itemType != ItemType::Reward)
    return logger->LogError(Tag, "CollectMysteryBox - input item is not of reward type : " + mysteryBoxItem.id);
  const Engine::Ref<RewardConfigData> reward = rewardConfigModel->GetById(rewardConfigId);
  if (!reward) return logger->LogError(Tag, "Cannot find reward with id : " + rewardConfigId);
  if (reward->rewardType != RewardType::MysteryBox)
    return logger->LogError(
        Tag, "Attempted to collect mystery box using a reward of a different type. Reward Id: " + rewardConfigId);
  if (inventoryStateModel->GetQuantity(mysteryBoxItem.id) < 1)
    return logger->LogWarning(Tag, "The player has no such box to open : " + mysteryBoxItem.id);

  const RewardData data =
      rewardService->CollectRandomReward(rewardConfigId, rewardService->RewardIds(rewardConfigId), true);
  // The box is taken only once a prize has come out, so a scheme that is still waiting or
  // restricted costs the player nothing.
  if (data.rewards.empty()) return logger->Log(Tag, "Nothing to give yet, the box stays : " + mysteryBoxItem.id);
  inventoryStateModel->DecreaseQuantity(mysteryBoxItem.id, 1);
  mysteryBoxOpenedSignal->Dispatch(data);
}

void DoubleUpMysteryBoxCommand::Wire(Engine::Injector& from) {
  GameCommand::Wire(from);
  from.Into(collectGameElementsSignal);
}

void DoubleUpMysteryBoxCommand::Execute(const MysteryBoxData& mbData) {
  logger->Log(Tag, "Doubling up mystery box prizes");
  collectGameElementsSignal->Dispatch(mbData.rewards);
}

}  // namespace Quillo
