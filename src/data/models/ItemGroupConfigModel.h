/*
 * Describes groups of items, which are either packs or upgrade chains, and the model that looks
 * them up. The group rows come from config data; the model joins them with the item catalogue and
 * the player's inventory, which Wire supplies, to find prices and steps.
 */
#pragma once

#include "data/models/ConfigModel.h"
#include "data/records/AssetData.h"
#include "data/records/GameElementData.h"
#include "data/records/GenericPropertyData.h"

namespace Quillo {

// Declarations are enough here because the header only names these types inside Ref; the source
// file includes the full ones.
class InventoryStateModel;
class ItemConfigModel;
struct ItemConfigData;

// Bought together, or one after the other.
enum class ItemGroupConfigType : std::int32_t { Pack, Upgrades };
std::span<const Engine::EnumName> NamesOf(ItemGroupConfigType);

struct ItemGroupConfigData : IConfigData {
  std::string id;
  std::string name;
  std::string category;
  std::int32_t index = 1;
  // A group for which no type is set counts as a pack, so the chain lookups refuse it.
  ItemGroupConfigType type = ItemGroupConfigType::Pack;
  // The order matters for upgrades, as GetNextUpgradeItemId takes the next element as the next
  // step. In a pack it only decides which cost item is found first.
  std::vector<std::string> items;  // upgrades in their order
  std::vector<GameElementData> restrictions;
  std::vector<AssetData> assets;
  std::vector<GenericPropertyData> properties;

  std::string GetTableName() const override { return "item_group_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields);
};

class ItemGroupConfigModel : public ConfigModel<ItemGroupConfigData> {
 public:
  void Wire(Engine::Injector& from) override;

  Engine::Ref<ItemGroupConfigData> GetGroup(const std::string& id) const { return CopyOf(Find(id)); }
  Engine::Ref<ItemGroupConfigData> GetGroupByName(const std::string& name) const;
  Engine::Ref<ItemGroupConfigData> GetGroupByCategory(const KeyName& category) const;
  Rows GetAllGroups() const { return SortedByIndex(_configs); }
  std::int32_t GetIndex(const std::string& id) const { return Row(id)->index; }
  ItemGroupConfigType GetItemGroupType(const std::string& id) const { return Row(id)->type; }
  // This and the other list getters return by value, so a caller can change the result without
  // altering the row.
  std::vector<std::string> GetItemIds(const std::string& id) const { return Row(id)->items; }
  std::vector<GameElementData> GetRestrictions(const std::string& id) const { return Row(id)->restrictions; }
  std::vector<AssetData> GetAssets(const std::string& id) const { return Row(id)->assets; }

  Engine::Ref<ItemConfigData> GetPackCost(const std::string& groupId) const;  // the item that carries it, or none

  // The step of an upgrade chain that the player uses, and the one after it; empty when there is none.
  std::string GetUsedItemId(const ItemGroupConfigData& group) const;
  // Fetches the row and hands over to the other overload, so both forms apply the same type check.
  std::string GetUsedItemId(const std::string& groupId) const { return GetUsedItemId(*Row(groupId)); }
  std::string GetNextUpgradeItemId(const std::string& itemId, const std::string& groupId) const;

 private:
  static bool IsChain(const ItemGroupConfigData& group);

  Engine::Ref<ItemConfigModel> itemConfigModel;
  Engine::Ref<InventoryStateModel> inventoryStateModel;
};

}  // namespace Quillo
