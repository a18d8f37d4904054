/*
 * Sells single items and groups of items for the game's own currencies. BuyItem and BuyItemGroup
 * do all their work before they return and hand back a promise that is already resolved. Whatever
 * is found and has a price goes through BuyItemByCostArray, which checks, takes the price and then
 * announces the item by a signal. Packs and upgrades are built on top of that: they pay for one
 * item through Buy and take their further steps only when it reports success.
 */
#include "data/models/StoreManager.h"

#include "data/models/CurrencyStateModel.h"
#include "data/models/InventoryStateModel.h"
#include "data/models/ItemConfigModel.h"
#include "data/models/ItemGroupConfigModel.h"
#include "data/models/RestrictionVerifier.h"
#include "data/signals/GameSignals.h"
#include "data/signals/ItemSignals.h"
#include "engine/device/Logger.h"

namespace Quillo {
namespace {

constexpr const char* Tag = "StoreManager";

// Resolved before it is returned, so the result code is final by the time the caller sees the
// promise.
IStoreManager::Purchase Resolved(BuyItemResultCode code) {
  const auto promise = Engine::Make<Engine::Promise<BuyItemResult>>();
  promise->Resolve({code});
  return promise;
}

}  // namespace

void StoreManager::Wire(Engine::Injector& from) {
  from.Into(itemConfigModel, itemGroupConfigModel, inventoryStateModel, currencyStateModel, restrictionVerifier,
            collectGameElementsSignal, rewardItemBoughtSignal, logger);
}

// All that is for sale has its price in the game's own currencies, so both ways to pay are one.
IStoreManager::Purchase StoreManager::BuyItem(const std::string& itemId, CurrencyType) { return Resolved(Buy(itemId)); }

BuyItemResultCode StoreManager::Buy(const std::string& itemId) {
  const Engine::Ref<ItemConfigData> item = itemConfigModel->GetItem(itemId);
  // An item without a price counts as an error and is not given away.
  if (!item || !ItemConfigModel::HasAnyCosts(*item)) {
    Engine::LogError("Attempted to purchase an item with no defined costs");
    return BuyItemResultCode::Error;
  }
  // The alternative costs are used only when the item has no regular ones; the two lists are never
  // added together.
  return BuyItemByCostArray(*item, item->costs.empty() ? item->alternativeCosts : item->costs);
}

// Both checks come before the currency is touched, so a refused purchase costs nothing. When both
// would fail, the caller hears of the restrictions, as they are checked first.
BuyItemResultCode StoreManager::BuyItemByCostArray(const ItemConfigData& item, const Costs& costs) {
  if (!restrictionVerifier->VerifyRestrictions(item.restrictions)) {
    Engine::Log("StoreManager.BuyItemByCostArray - Restrictions not met for item - " + item.id);
    return BuyItemResultCode::RestrictionsNotMet;
  }
  if (!currencyStateModel->SufficientCurrency(costs)) {
    Engine::Log("StoreManager.BuyItemByCostArray - Insufficient currency for item - " + item.id);
    return BuyItemResultCode::InsufficientCurrency;
  }
  currencyStateModel->DecreaseCurrency(costs);
  Collect(item);
  // A reward item is announced twice: by the signal for collecting, as for other items, and then
  // by its own.
  if (item.itemType == ItemType::Reward) rewardItemBoughtSignal->Dispatch(item);
  return BuyItemResultCode::Success;
}

// Only sends the signal and writes nothing to the inventory itself.
void StoreManager::Collect(const ItemConfigData& item) {
  collectGameElementsSignal->Dispatch({ItemConfigModel::ToGameElement(item)});
}

IStoreManager::Purchase StoreManager::BuyItemGroup(const std::string& itemGroupId) {
  return Resolved(BuyGroup(itemGroupId));
}

// A group of type Upgrades is sold one step at a time, and a group of another type as a whole.
BuyItemResultCode StoreManager::BuyGroup(const std::string& itemGroupId) {
  const Engine::Ref<ItemGroupConfigData> group = itemGroupConfigModel->GetGroup(itemGroupId);
  if (!group) {
    logger->LogError(Tag, "Attempted to buy a non existing group with id " + itemGroupId);
    return BuyItemResultCode::Error;
  }
  return group->type == ItemGroupConfigType::Upgrades ? BuyUpgrade(*group) : BuyItemPack(*group);
}

// Pays once for the whole group. With the items sword and shield and a pack cost of 100, Buy takes
// 100 for the price item, and then sword and shield are collected without regard to prices of
// their own. A group with one item needs no price item.
BuyItemResultCode StoreManager::BuyItemPack(const ItemGroupConfigData& group) {
  if (group.items.empty()) {
    logger->LogError(Tag, "BuyItemPack - Group contains no items");
    return BuyItemResultCode::Error;
  }
  const bool single = group.items.size() == 1;  // carries its own price, and buying it collects it
  const Engine::Ref<ItemConfigData> price = single ? nullptr : itemGroupConfigModel->GetPackCost(group.id);
  if (!single && !price) {
    logger->LogError(Tag, "Cannot find Pack cost - item groups with more than one item require a pack cost item");
    return BuyItemResultCode::Error;
  }
  // For a single item price is null, which is why the choice is made before price is read.
  const BuyItemResultCode result = Buy(single ? group.items[0] : price->id);
  if (result != BuyItemResultCode::Success) {
    logger->Log(Tag, "BuyItemPack - Will not collect game elements since buy attempt failed. Result code: " +
                         Engine::NameOf(result));
    return result;
  }
  // Buy has already collected the single item, so going on to the loop would hand it out twice.
  if (single) return result;
  for (const std::string& id : group.items) {
    const Engine::Ref<ItemConfigData> item = itemConfigModel->GetItem(id);
    // The price item may be listed among the group's items; it has been through Buy already and is
    // not collected again.
    if (item && item->itemType != ItemType::PackCost) Collect(*item);
  }
  return result;
}

// Moves the player one step up in the group. With the items a, b and c and none of them in use, a
// is bought; with a in use, GetNextUpgradeItemId decides what comes next. An empty answer from it
// ends the purchase before anything is paid.
BuyItemResultCode StoreManager::BuyUpgrade(const ItemGroupConfigData& group) {
  const std::string current = itemGroupConfigModel->GetUsedItemId(group);
  const std::string next = current.empty() && !group.items.empty()
                               ? group.items[0]
                               : itemGroupConfigModel->GetNextUpgradeItemId(current, group.id);
  if (next.empty()) {
    logger->LogError(Tag, "Cannot upgrade item since - no upgrade available for item in group " + group.id);
    return BuyItemResultCode::Error;
  }
  const BuyItemResultCode result = Buy(next);
  if (result != BuyItemResultCode::Success) {
    logger->Log(Tag,
                "BuyUpgrade - Will not collect item since buy attempt failed. Result code: " + Engine::NameOf(result));
    return result;
  }
  // The marks move only after the purchase has succeeded, so a failed one leaves the current item
  // in use. On the first step there is no earlier item to take out of use.
  if (!current.empty()) inventoryStateModel->SetItemUnUsed(current);
  inventoryStateModel->SetItemInUse(next);
  return result;
}

bool StoreManager::HasSufficientCurrencyForItem(const ItemConfigData& item) {
  const auto affordable = [&](const Costs& costs) {
    // An empty list is no price, so it must not count as one that the player can pay.
    return !costs.empty() && currencyStateModel->SufficientCurrency(costs);
  };
  return affordable(item.costs) || affordable(item.alternativeCosts);
}

// Stops at the first item that the player does not have and can pay for. Prices in every currency
// count, whatever type the caller passes.
bool StoreManager::AnyItemAvailableToBuy(CurrencyType) {
  for (const Engine::Ref<ItemConfigData>& item : itemConfigModel->GetAllItems())
    if (!inventoryStateModel->HasItem(item->id) && HasSufficientCurrencyForItem(*item)) return true;
  return false;
}

}  // namespace Quillo
