/*
 * Declares the saved list of owned items and the model through which it is read and changed. Items
 * are addressed by their config id; the public getters hand out values or copies, and pointers
 * into the list stay private. The quantity and use flag of an entry are independent of each other.
 */
#pragma once

#include "data/models/StateModel.h"
#include "data/records/ItemData.h"
#include "data/records/KeyName.h"

namespace Quillo {

struct GameElementData;
class ItemConfigModel;

struct InventoryStateData : IStateData {
  // Lookups take the first match, so there should be one entry per itemConfigId; FindOrAdd keeps
  // to this by adding only when the search fails. An entry whose quantity falls to 0 stays, so
  // HasItem can be true while GetQuantity gives 0.
  std::vector<ItemData> items;

  std::string GetStateName() const override { return "inventoryState"; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields) { fields("items", items); }
  static void Merging(MergeRules& members) { members.Keyed("items", "itemConfigId").Sum("items/*/quantity"); }
};

// What the player owns, by item config id, and which of it is in use. Every change is saved.
class InventoryStateModel : public StateModel<InventoryStateData> {
 public:
  void Wire(Engine::Injector& from) override;

  int ItemsCount() const { return static_cast<int>(_data->items.size()); }
  int GetIndex(const ItemData& item) const { return GetIndex(item.itemConfigId); }
  int GetIndex(const std::string& id) const;
  Engine::Ref<ItemData> GetItem(const std::string& id) const;  // a copy, or none
  std::vector<ItemData> GetItems() const { return _data->items; }
  std::vector<ItemData> GetItemsByCategory(const KeyName& category) const;
  std::vector<ItemData> GetItemsInUse() const;
  bool HasItem(const std::string& id) const { return GetIndex(id) >= 0; }
  bool ItemInUse(const std::string& id) const;

  bool SetItemUsability(const std::string& id, bool isUsable);
  bool SetItemInUse(const std::string& id) { return SetItemUsability(id, true); }
  bool SetItemUnUsed(const std::string& id) { return SetItemUsability(id, false); }
  bool SetAllItemsUnUsed();

  // A new item has to be in the catalogue.
  std::int32_t GetQuantity(const std::string& id) const;
  bool IncreaseQuantity(const GameElementData& amount);
  bool IncreaseQuantity(const std::string& id, std::int32_t amount);
  bool SetQuantity(const std::string& id, std::int32_t amount);
  bool DecreaseQuantity(const std::string& id, std::int32_t amount);

  bool VerifyRestriction(const GameElementData& restriction) const;

 private:
  // The result points into items and holds only until the list grows or is replaced, so use it at
  // once and don't store it.
  ItemData* Find(const std::string& id);
  ItemData* FindOrAdd(const std::string& id);

  Engine::Ref<ItemConfigModel> itemConfigModel;
};

}  // namespace Quillo
