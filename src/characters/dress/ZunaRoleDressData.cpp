/*
 * Works out which items come off and go on for a request, and books the outcome in a list of
 * places, a memory of past main items and a table of body renderers. A change has two stages:
 * `PrepareAddDressItems` or `PrepareRemoveDressItems` only reads the books and answers with two
 * lists, then `RemoveDress` and `AddDress` write the books. Removals have to come first, because a
 * removal empties the renderer names of its item even if a new item has just filled them. Both
 * Prepare methods end in `FillUp`, where an earlier candidate shuts out a later one that conflicts
 * with it.
 */
#include "characters/dress/ZunaRoleDressData.h"

#include <algorithm>

#include "framework/util/ZunaData.h"

namespace Brisel {

using Engine::Ref;
using Item = Ref<ZunaDressItemHolder>;

namespace {

bool Holds(const ZunaRoleDressData::Conflicts& conflicts, const Item& item) {
  return std::ranges::find(conflicts, item, &ZunaDressItemConflictData::itemHolder) != conflicts.end();
}

}  // namespace

void ZunaRoleDressData::AddDress(const ModelSet& modelSet) {
  // A freed place is used before the list grows. If places 0 and then 2 were left, the next item
  // goes to 2 and the one after it to 0.
  if (m_FreePlaces.empty()) {
    m_Worn.push_back(modelSet);
  } else {
    m_Worn[m_FreePlaces.back()] = modelSet;
    m_FreePlaces.pop_back();
  }
  // Only names that `InitBasicRendererDic` entered count here; a renderer with another name leaves
  // the table and the flag alone.
  for (const Renderer& renderer : modelSet->ItemRenderers)
    if (const auto entry = m_BasicRendererDic.find(renderer->ObjectName()); entry != m_BasicRendererDic.end()) {
      entry->second = renderer;
      IsBasicChanged = true;
    }
}

void ZunaRoleDressData::RemoveDress(const std::string& itemId) {
  const ModelSet worn = GetDress(itemId);
  if (!worn) return;
  for (const Renderer& renderer : worn->ItemRenderers)
    if (const auto entry = m_BasicRendererDic.find(renderer->ObjectName()); entry != m_BasicRendererDic.end()) {
      // The name stays in the table with no renderer behind it, so that `AddDress` can still find
      // and refill it.
      entry->second = nullptr;
      IsBasicChanged = true;
    }
  if (worn->ItemHolder->IsMain()) RememberCover(worn->ItemHolder);
  // The place is emptied, not erased, so that the indices in `m_FreePlaces` stay right. The search
  // cannot fail, since `GetDress` found the item in this same list.
  const auto place = std::ranges::find(m_Worn, worn);
  *place = nullptr;
  m_FreePlaces.push_back(static_cast<std::size_t>(place - m_Worn.begin()));
}

void ZunaRoleDressData::RememberCover(const Item& item) {
  // Dropping the old entry before adding the new one also moves the layer to the end: after layers
  // A and B, another item off A leaves the order B, A.
  std::erase_if(m_LastCovers, [&](const LastCover& cover) { return cover.layer == item->CoverLayer(); });
  m_LastCovers.push_back({item->CoverLayer(), item});
}

ZunaRoleDressData::ModelSet ZunaRoleDressData::GetDress(const std::string& itemId) const {
  // Free places hold none, so each place is tested before its holder is read.
  const auto found =
      std::ranges::find_if(m_Worn, [&](const auto& worn) { return worn && worn->ItemHolder->id == itemId; });
  return found == m_Worn.end() ? nullptr : *found;
}

ZunaDressItemModelSets ZunaRoleDressData::GetAllDressItems() const {
  ZunaDressItemModelSets all;
  std::ranges::copy_if(m_Worn, std::back_inserter(all), [](const auto& worn) { return bool(worn); });
  return all;
}

ZunaDressItemModelSets ZunaRoleDressData::GetDressItemsByCategory(const std::string& categoryId) const {
  ZunaDressItemModelSets items = GetAllDressItems();
  std::erase_if(items, [&](const auto& worn) { return worn->ItemHolder->CategoryId() != categoryId; });
  return items;
}

namespace {

ZunaRoleDressData::Ids IdsOf(const ZunaDressItemModelSets& items) {
  ZunaRoleDressData::Ids ids;
  for (const auto& item : items) ids.push_back(item->ItemHolder->id);
  return ids;
}

}  // namespace

ZunaRoleDressData::Ids ZunaRoleDressData::GetDressIdsByCategory(const std::string& categoryId) const {
  return IdsOf(GetDressItemsByCategory(categoryId));
}
ZunaRoleDressData::Ids ZunaRoleDressData::GetAllDressIds() const { return IdsOf(GetAllDressItems()); }

void ZunaRoleDressData::InitBasicCoverItemDic(const Ids& itemIds) {
  // With the memory cleared, `FillUp` has only these basic items to fall back on until a main item
  // comes off.
  m_LastCovers.clear();
  m_BasicItemIds = itemIds;
}

void ZunaRoleDressData::InitBasicRendererDic(const ZunaDressItemModelSets& modelSets) {
  m_BasicRendererDic.clear();
  // Where two model sets bring a renderer of the same name, the first in the list is kept.
  for (const ModelSet& worn : modelSets)
    for (const Renderer& renderer : worn->ItemRenderers)
      m_BasicRendererDic.try_emplace(renderer->ObjectName(), renderer);
  IsBasicChanged = true;
}

ZunaRoleDressData::Renderer ZunaRoleDressData::GetRenderer(const std::string& rendererName) const {
  return ZunaDataExtensions::GetValue(m_BasicRendererDic, rendererName);
}

Item ZunaRoleDressData::FindItem(const std::string& itemId) const {
  return ZunaDataExtensions::GetValue(m_ItemHolderDic, itemId);
}

std::optional<ZunaDressItemConflictData> ZunaRoleDressData::GetDressConflictData(const Item& newItemHolder,
                                                                                 const Item& oldItemHolder) {
  if (!oldItemHolder) return std::nullopt;
  // An item conflicts with itself whatever its layer says, so a worn item that is asked for again
  // comes off and goes on anew. The new item must not be none when there is an old one.
  if (newItemHolder != oldItemHolder && !newItemHolder->IsCoverLayerConflicted(oldItemHolder->CoverLayer()))
    return std::nullopt;
  return ZunaDressItemConflictData{oldItemHolder};
}

ZunaRoleDressData::Conflicts ZunaRoleDressData::GetDressConflictDatas(const Item& itemHolder) const {
  return GetDressConflictDatas(itemHolder, GetAllDressIds());
}

ZunaRoleDressData::Conflicts ZunaRoleDressData::GetDressConflictDatas(const Item& itemHolder,
                                                                      const Ids& checkedItemIds) const {
  Conflicts conflicts;
  for (const std::string& id : checkedItemIds)
    if (const auto conflict = GetDressConflictData(itemHolder, FindItem(id))) conflicts.push_back(*conflict);
  return conflicts;
}

void ZunaRoleDressData::TryFillUpDressItem(const Item& itemHolder, Ids& shouldAddedItemIds, const Ids& currItemIds,
                                           bool onlyInMainCategory) const {
  if (!itemHolder || (onlyInMainCategory && !itemHolder->IsMain())) return;
  // As an item conflicts with itself, these two tests also keep an id from being chosen twice, or
  // chosen while it stays on.
  if (!GetDressConflictDatas(itemHolder, shouldAddedItemIds).empty()) return;
  if (!GetDressConflictDatas(itemHolder, currItemIds).empty()) return;
  shouldAddedItemIds.push_back(itemHolder->id);
}

// The worn ones that stay on.
ZunaRoleDressData::Ids ZunaRoleDressData::KeptIds(const Conflicts& conflicts) const {
  Ids kept;
  for (const ModelSet& worn : GetAllDressItems())
    if (!Holds(conflicts, worn->ItemHolder)) kept.push_back(worn->ItemHolder->id);
  return kept;
}

// Puts back what she wore last on each bare layer, or else what she wore first of all.
void ZunaRoleDressData::FillUp(Ids& shouldAddedItemIds, const Ids& currItemIds) const {
  // Newest first, so the item that came off last has the first claim. Only main items are ever
  // remembered, so the main test is left to the basic ones.
  for (auto cover = m_LastCovers.rbegin(); cover != m_LastCovers.rend(); ++cover)
    TryFillUpDressItem(cover->item, shouldAddedItemIds, currItemIds, false);
  for (const std::string& id : m_BasicItemIds) TryFillUpDressItem(FindItem(id), shouldAddedItemIds, currItemIds, true);
}

ZunaRoleDressData::Ids ZunaRoleDressData::PrepareAddDressItems(const Ids& itemIds, Conflicts& conflictDatas) const {
  conflictDatas.clear();
  // What comes off is gathered for each requested item, even for one that loses to another request
  // further down.
  for (const std::string& id : itemIds)
    if (const Item item = FindItem(id))
      for (const auto& conflict : GetDressConflictDatas(item))
        if (!Holds(conflictDatas, conflict.itemHolder)) conflictDatas.push_back(conflict);

  const Ids kept = KeptIds(conflictDatas);
  Ids added;
  // Backwards, so that the later of two conflicting requests wins: for {a, b}, b is chosen and a
  // is dropped. The fill-up follows, so it cannot displace a requested item.
  for (auto id = itemIds.rbegin(); id != itemIds.rend(); ++id) TryFillUpDressItem(FindItem(*id), added, kept, false);
  FillUp(added, kept);
  return added;
}

ZunaRoleDressData::Ids ZunaRoleDressData::PrepareRemoveDressItems(const Ids& itemIds, Conflicts& conflictDatas) const {
  conflictDatas.clear();
  // Known items that she does not wear get on the list too; `RemoveDress` passes over them.
  for (const std::string& id : itemIds)
    if (const Item item = FindItem(id); item && !Holds(conflictDatas, item)) conflictDatas.push_back({item});

  Ids added;
  FillUp(added, KeptIds(conflictDatas));

  // What would come off and go straight back on stays on.
  std::erase_if(added, [&](const std::string& id) {
    // Takes the id out of both lists. If the worn basic main item b is to come off and nothing
    // remembered takes its layer, `FillUp` offers b, one conflict is erased here, and nothing
    // changes.
    return std::erase_if(conflictDatas, [&](const auto& conflict) { return conflict.itemHolder->id == id; }) > 0;
  });
  return added;
}

}  // namespace Brisel
