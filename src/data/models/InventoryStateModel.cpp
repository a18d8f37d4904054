/*
 * Keeps the player's item list: looks entries up by item config id, changes their quantity and use
 * flag, and saves after each change. Lookups run through GetIndex, a linear search over the one
 * list in _data. Reads answer with copies or plain values, while writes reach the entry itself
 * through Find or FindOrAdd. A new entry needs the item catalogue, so Wire has to have run before
 * a quantity is set.
 */
#include "data/models/InventoryStateModel.h"

#include "data/models/ItemConfigModel.h"
#include "data/records/Sums.h"
#include "engine/values/Format.h"

namespace Quillo {
namespace {

// Keeps the list order and copies the entries, so a caller may change the result without touching
// the player's state.
template <class Fits>
std::vector<ItemData> Select(const std::vector<ItemData>& items, Fits fits) {
  std::vector<ItemData> selected;
  std::ranges::copy_if(items, std::back_inserter(selected), fits);
  return selected;
}

}  // namespace

std::string InventoryStateData::ToLogString() const {
  std::string text = "InventoryStateData: ";
  for (const ItemData& item : items) text += item.ToString() + "\n";
  return text;
}

void InventoryStateModel::Wire(Engine::Injector& from) {
  StateModel::Wire(from);
  from.Into(itemConfigModel);
}

int InventoryStateModel::GetIndex(const std::string& id) const {
  const auto item = std::ranges::find(_data->items, id, &ItemData::itemConfigId);
  return item == _data->items.end() ? -1 : static_cast<int>(item - _data->items.begin());
}

ItemData* InventoryStateModel::Find(const std::string& id) {
  const int index = GetIndex(id);
  return index < 0 ? nullptr : &_data->items[index];
}

// An entry is made on first use with quantity 0 and the category taken from the catalogue. An id
// that the catalogue doesn't know adds nothing and gives null.
ItemData* InventoryStateModel::FindOrAdd(const std::string& id) {
  if (ItemData* held = Find(id)) return held;
  const Engine::Ref<ItemConfigData> config = itemConfigModel->GetItem(id);
  if (!config) {
    Engine::LogError("Attempted to access non existing item config");
    return nullptr;
  }
  // Adding may move the whole list in memory, so pointers got from Find earlier are no longer
  // valid after this.
  return &_data->items.emplace_back(ItemData{id, 0, config->category, false, {}});
}

Engine::Ref<ItemData> InventoryStateModel::GetItem(const std::string& id) const {
  const int index = GetIndex(id);
  return index < 0 ? nullptr : Engine::Make<ItemData>(_data->items[index]);
}

std::vector<ItemData> InventoryStateModel::GetItemsByCategory(const KeyName& category) const {
  const std::string& name = category;
  return Select(_data->items, [&](const ItemData& item) { return item.category == name; });
}

std::vector<ItemData> InventoryStateModel::GetItemsInUse() const {
  return Select(_data->items, [](const ItemData& item) { return item.inUse; });
}

bool InventoryStateModel::ItemInUse(const std::string& id) const {
  const int index = GetIndex(id);
  return index >= 0 && _data->items[index].inUse;
}

bool InventoryStateModel::SetItemUsability(const std::string& id, bool isUsable) {
  ItemData* item = Find(id);
  if (!item) return false;
  item->inUse = isUsable;
  return Save();
}

bool InventoryStateModel::SetAllItemsUnUsed() {
  for (ItemData& item : _data->items) item.inUse = false;
  return Save();
}

std::int32_t InventoryStateModel::GetQuantity(const std::string& id) const {
  const int index = GetIndex(id);
  return index < 0 ? 0 : _data->items[index].quantity;
}

bool InventoryStateModel::IncreaseQuantity(const GameElementData& amount) {
  return IncreaseQuantity(amount.key, amount.value);
}

// An id not yet held counts from 0, so adding 3 creates an entry with 3.
bool InventoryStateModel::IncreaseQuantity(const std::string& id, std::int32_t amount) {
  return SetQuantity(id, Sum(GetQuantity(id), amount));
}

bool InventoryStateModel::SetQuantity(const std::string& id, std::int32_t amount) {
  ItemData* item = FindOrAdd(id);
  if (!item) return false;
  item->quantity = amount;
  return Save();
}

// Takes the whole amount or nothing: of 3 held, taking 2 leaves 1, while taking 5 logs a warning
// and leaves 3. The subtraction is done in 64 bits so that it can't overflow before Clamped
// narrows it.
bool InventoryStateModel::DecreaseQuantity(const std::string& id, std::int32_t amount) {
  ItemData* item = Find(id);
  if (item && item->quantity < amount)
    Engine::LogWarning(
        Engine::Format("Tried to decrease {0} by {1} when only {2} are available", id, amount, item->quantity));
  else if (item)
    item->quantity = Clamped(std::int64_t{item->quantity} - amount);
  return Save();
}

// A restriction of another type fails whatever its value. With a value of 5, holding 5 passes and
// holding 4 doesn't.
bool InventoryStateModel::VerifyRestriction(const GameElementData& restriction) const {
  return restriction.type == GameElementType::Item && GetQuantity(restriction.key) >= restriction.value;
}

}  // namespace Quillo
