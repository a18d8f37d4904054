/*
 * Turns the outcome of a rewarded video into goods: an unwatched one gives nothing, a watched one
 * raises an item's quantity or a currency, depending on the reward's type.
 */
#include "services/ads/RewardedAdResultHandlerCommand.h"

#include "data/models/CurrencyStateModel.h"
#include "data/models/InventoryStateModel.h"
#include "engine/values/Format.h"

namespace Quillo {

void RewardedAdResultHandlerCommand::Wire(Engine::Injector& from) {
  GameCommand::Wire(from);
  from.Into(currencyStateModel, inventoryStateModel);
}

void RewardedAdResultHandlerCommand::Execute(bool watched, const GameElementData& reward) {
  logger->Log(Tag, Engine::Format("RewardedAdResultHandlerCommand.Execute - watched ad result:{0}", watched));
  if (!watched) return;
  // A reward of a type other than these two changes nothing.
  if (reward.type == GameElementType::Item) inventoryStateModel->IncreaseQuantity(reward.key, reward.value);
  if (reward.type == GameElementType::Currency) currencyStateModel->IncreaseCurrency(reward);
}

}  // namespace Quillo
