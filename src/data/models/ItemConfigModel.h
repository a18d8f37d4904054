#pragma once

#include "data/models/ConfigModel.h"
#include "data/records/AssetData.h"
#include "data/records/GameElementData.h"
#include "data/records/GenericPropertyData.h"

namespace Quillo {

// An ordinary item, an amount of a currency, one that also announces a reward, or one that only carries a pack's price.
enum class ItemType : std::int32_t { Item, Currency, Reward, PackCost };
std::span<const Engine::EnumName> NamesOf(ItemType);

struct ItemConfigData : IConfigData {
  std::string id;
  std::string name;
  std::int32_t quantity = 1;  // granted at once
  std::string category;
  std::int32_t index = 1;
  std::string currencyKey;
  ItemType itemType = ItemType::Item;
  std::string itemTypeKey;  // the currency that a currency item stands for
  std::vector<GameElementData> costs;
  std::vector<GameElementData> alternativeCosts;  // paid when there are no costs
  std::vector<GameElementData> restrictions;
  std::vector<AssetData> assets;
  std::vector<GenericPropertyData> properties;

  std::string GetTableName() const override { return "item_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields);
};

// The catalogue of all that the player can own.
class ItemConfigModel : public ConfigModel<ItemConfigData> {
 public:
  Engine::Ref<ItemConfigData> GetItem(const std::string& itemId) const { return CopyOf(Find(itemId)); }
  Rows GetAllItems() const { return SortedByIndex(_configs); }
  Rows GetItemsByCategory(const KeyName& category) const;

  std::string GetName(const std::string& itemId) const { return Row(itemId)->name; }
  std::int32_t GetQuantity(const std::string& itemId) const { return Row(itemId)->quantity; }
  std::string GetCategory(const std::string& itemId) const { return Row(itemId)->category; }
  std::int32_t GetIndex(const std::string& itemId) const { return Row(itemId)->index; }
  std::string GetCurrencyKey(const std::string& itemId) const { return Row(itemId)->currencyKey; }
  ItemType GetItemType(const std::string& itemId) const { return Row(itemId)->itemType; }
  std::string GetItemTypeKey(const std::string& itemId) const { return Row(itemId)->itemTypeKey; }
  std::vector<GameElementData> GetCosts(const std::string& itemId) const { return Row(itemId)->costs; }
  std::vector<GameElementData> GetAlternativeCosts(const std::string& itemId) const {
    return Row(itemId)->alternativeCosts;
  }
  std::vector<GameElementData> GetRestrictions(const std::string& itemId) const { return Row(itemId)->restrictions; }
  std::vector<AssetData> GetAssets(const std::string& itemId) const { return Row(itemId)->assets; }
  std::vector<AssetData> GetAssets(const std::string& itemId, AssetType assetType) const;
  std::vector<GenericPropertyData> GetProperties(const std::string& itemId) const { return Row(itemId)->properties; }
  Engine::Ref<AssetData> GetAsset(const std::string& itemId, const std::string& assetId) const;  // or none

  static bool HasAnyCosts(const ItemConfigData& item) { return !item.costs.empty() || !item.alternativeCosts.empty(); }
  static GameElementData ToGameElement(const ItemConfigData& item);  // what collecting the item grants
};

}  // namespace Quillo
