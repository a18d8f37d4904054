/*
 * The shop of the game, which turns a wish to buy into a result code, a lower balance and signals
 * about what was bought. The public methods take ids, and the private ones do the work with the
 * rows found for them. It keeps no state of its own between purchases, only references to the
 * models that do.
 */
#pragma once

#include <vector>

#include "data/models/IStoreManager.h"

namespace Engine {
class ILogger;
}

namespace Quillo {

class CurrencyStateModel;
class InventoryStateModel;
class ItemConfigModel;
class ItemGroupConfigModel;
class RestrictionVerifier;
struct CollectGameElementsSignal;
struct GameElementData;
struct ItemConfigData;
struct ItemGroupConfigData;
struct RewardItemBoughtSignal;

class StoreManager : public Engine::Shared, public IStoreManager {
 public:
  void Wire(Engine::Injector& from) override;

  Purchase BuyItem(const std::string& itemId, CurrencyType currencyType) override;
  Purchase BuyItemGroup(const std::string& itemGroupId) override;
  bool AnyItemAvailableToBuy(CurrencyType currencyType) override;

 private:
  using Costs = std::vector<GameElementData>;

  // The private methods return plain result codes, so that a group can look at the outcome of Buy
  // before it goes on.
  BuyItemResultCode Buy(const std::string& itemId);
  // Expects costs that are not empty, which Buy makes sure of.
  BuyItemResultCode BuyItemByCostArray(const ItemConfigData& item, const Costs& costs);
  BuyItemResultCode BuyGroup(const std::string& itemGroupId);
  BuyItemResultCode BuyItemPack(const ItemGroupConfigData& group);
  BuyItemResultCode BuyUpgrade(const ItemGroupConfigData& group);
  void Collect(const ItemConfigData& item);
  bool HasSufficientCurrencyForItem(const ItemConfigData& item);

  // Wire fills all of these, and the methods use them without a check, so it has to run first.
  Engine::Ref<ItemConfigModel> itemConfigModel;
  Engine::Ref<ItemGroupConfigModel> itemGroupConfigModel;
  Engine::Ref<InventoryStateModel> inventoryStateModel;
  Engine::Ref<CurrencyStateModel> currencyStateModel;
  Engine::Ref<RestrictionVerifier> restrictionVerifier;
  Engine::Ref<CollectGameElementsSignal> collectGameElementsSignal;
  Engine::Ref<RewardItemBoughtSignal> rewardItemBoughtSignal;
  Engine::Ref<Engine::ILogger> logger;
};

}  // namespace Quillo
