/*
 * Answers filtered questions about the item catalogue and turns a catalogue item into what it
 * grants. The filters fetch a list by value and strip what doesn't match, so the catalogue itself
 * is left as it was.
 */
#include "data/models/ItemConfigModel.h"

#include "data/records/CurrenciesType.h"
#include "engine/values/Format.h"
#include "kernel/util/ArrayString.h"

namespace Quillo {

std::span<const Engine::EnumName> NamesOf(ItemType) { return Engine::ReadNames<ItemType>(); }

std::string ItemConfigData::ToLogString() const {
  return Engine::Format(
             "ItemConfigData: Id: {0}, Name: {1}, Quantity: {2}, Category: {3}, Index: {4}, CurrencyKey: {5}", id, name,
             quantity, category, index, currencyKey) +
         Engine::Format("\n\tItemType: {0}, ItemTypeKey: {1}", itemType, itemTypeKey) +
         "\n\tCosts: " + ArrayString(costs) + "\n\tAlternativeCosts: " + ArrayString(alternativeCosts) +
         "\n\tRestrictions: " + ArrayString(restrictions) + "\n\tAssets: " + ArrayString(assets) +
         "\n\tProperties: " + ArrayString(properties);
}

// The quoted names are the keys of the stored data, so renaming one here also means changing the
// data.
void ItemConfigData::Fields(Engine::Archive& fields) {
  fields("id", id)("name", name)("quantity", quantity)("category", category)("index", index);
  fields("currencyKey", currencyKey)("itemType", itemType)("itemTypeKey", itemTypeKey);
  fields("costs", costs)("alternativeCosts", alternativeCosts)("restrictions", restrictions);
  fields("assets", assets)("properties", properties);
}

// Erasing keeps the order of what remains, so the rows come out in the same order as from
// GetAllItems.
ItemConfigModel::Rows ItemConfigModel::GetItemsByCategory(const KeyName& category) const {
  Rows rows = GetAllItems();
  std::erase_if(rows, [&](const auto& row) { return row->category != static_cast<const std::string&>(category); });
  return rows;
}

std::vector<AssetData> ItemConfigModel::GetAssets(const std::string& itemId, AssetType assetType) const {
  std::vector<AssetData> assets = GetAssets(itemId);
  std::erase_if(assets, [&](const AssetData& asset) { return asset.assetType != assetType; });
  return assets;
}

// Compares ids exactly and takes the first match. GetAssets returns a temporary list that is gone
// after the loop, which is why the match is put into an object of its own.
Engine::Ref<AssetData> ItemConfigModel::GetAsset(const std::string& itemId, const std::string& assetId) const {
  for (const AssetData& asset : GetAssets(itemId))
    if (asset.id == assetId) return Engine::Make<AssetData>(asset);
  return nullptr;
}

// A currency item with itemTypeKey k and quantity 50 grants 50 of k. A pack cost item only carries
// a price, so it becomes an amount of 0 and collecting it adds nothing. The other types, Reward
// included, grant the item under its own id.
GameElementData ItemConfigModel::ToGameElement(const ItemConfigData& item) {
  if (item.itemType == ItemType::PackCost) return GameElementData::CreateCurrency(CurrenciesType::soft, 0);
  if (item.itemType == ItemType::Currency) return GameElementData::CreateCurrency(item.itemTypeKey, item.quantity);
  return GameElementData::CreateItem(item.id, item.quantity);
}

}  // namespace Quillo
