/*
 * Looks up item groups and answers what depends on their kind: the price of a pack, or the current
 * and next step of an upgrade chain. A group holds only item ids, so the price comes from the item
 * catalogue and the step in use from the inventory. Asking a question that doesn't fit the group's
 * type logs an error and gives null or an empty string.
 */
#include "data/models/ItemGroupConfigModel.h"

#include "data/models/InventoryStateModel.h"
#include "data/models/ItemConfigModel.h"
#include "engine/values/Format.h"
#include "kernel/util/ArrayString.h"

namespace Quillo {

std::span<const Engine::EnumName> NamesOf(ItemGroupConfigType) { return Engine::ReadNames<ItemGroupConfigType>(); }

std::string ItemGroupConfigData::ToLogString() const {
  return Engine::Format(
      "ItemGroupConfigData: Id: {0}, Name: {1},  Category: {2}, Index: {3}\n\tType: {4},\n\tRestrictions: {5},\n\t"
      "ItemIds: {6}\n\tAssets: {7},\n\tProperties: {8}",
      id, name, category, index, type, ArrayString(restrictions), ArrayString(items), ArrayString(assets),
      ArrayString(properties));
}

void ItemGroupConfigData::Fields(Engine::Archive& fields) {
  fields("id", id)("name", name)("category", category)("index", index)("type", type)("items", items);
  fields("restrictions", restrictions)("assets", assets)("properties", properties);
}

void ItemGroupConfigModel::Wire(Engine::Injector& from) {
  ConfigModel::Wire(from);
  from.Into(itemConfigModel, inventoryStateModel);
}

Engine::Ref<ItemGroupConfigData> ItemGroupConfigModel::GetGroupByName(const std::string& name) const {
  return CopyOf(FindIf([&](const ItemGroupConfigData& group) { return group.name == name; }));
}

Engine::Ref<ItemGroupConfigData> ItemGroupConfigModel::GetGroupByCategory(const KeyName& category) const {
  const std::string& name = category;
  return FindIf([&](const ItemGroupConfigData& group) { return group.category == name; });
}

// A pack's price is carried by one of its own items, the first in the list with type PackCost. A
// pack without such an item is logged as an error and gives null.
Engine::Ref<ItemConfigData> ItemGroupConfigModel::GetPackCost(const std::string& groupId) const {
  const Engine::Ref<ItemGroupConfigData> group = Row(groupId);
  if (group->type != ItemGroupConfigType::Pack) {
    Engine::LogError("Attempted to get cost for an item group type that is not a pack: " + Engine::NameOf(group->type));
    return nullptr;
  }
  for (const std::string& item : group->items)
    if (itemConfigModel->GetItemType(item) == ItemType::PackCost) return itemConfigModel->GetItem(item);
  Engine::LogError("Cannot find a pack cost item for item group with id " + groupId);
  return nullptr;
}

// Both chain lookups pass through here before they look at the items, because the order of the
// items only means something for upgrades.
bool ItemGroupConfigModel::IsChain(const ItemGroupConfigData& group) {
  if (group.type == ItemGroupConfigType::Upgrades) return true;
  Engine::LogError("Attempted to get next item upgrade for an item group of type: " + Engine::NameOf(group.type));
  return false;
}

// Goes through the used items in inventory order, not in chain order. If two steps of the chain
// are in use, the one that comes first in the inventory is returned, even if it is the lower step.
std::string ItemGroupConfigModel::GetUsedItemId(const ItemGroupConfigData& group) const {
  if (!IsChain(group)) return {};
  for (const ItemData& item : inventoryStateModel->GetItemsInUse())
    if (std::ranges::count(group.items, item.itemConfigId) > 0) return item.itemConfigId;
  return {};
}

// For the items a, b, c the step after b is c. Both c, which is the last, and an id outside the
// group give an empty string.
std::string ItemGroupConfigModel::GetNextUpgradeItemId(const std::string& itemId, const std::string& groupId) const {
  const Engine::Ref<ItemGroupConfigData> group = Row(groupId);
  if (!IsChain(*group)) return {};
  const auto step = std::ranges::find(group->items, itemId);
  // The test for end has to come first, since step + 1 may not be formed from the end iterator.
  return step == group->items.end() || step + 1 == group->items.end() ? std::string() : *(step + 1);
}

}  // namespace Quillo
