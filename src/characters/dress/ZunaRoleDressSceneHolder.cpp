/*
 * Joins the offers of one shop to the catalogue and draws single items or outfits from them.
 * `LinkParent` does the joining: it links each entry and its catalogue item both ways and files
 * the entry under the item's category. Nearly all lookups and draws read that table, so they find
 * nothing before linking and never see an entry that the catalogue lacks. The table refers to the
 * elements of `itemHolders`, so that list must not be resized afterwards without linking again.
 */
#include "characters/dress/ZunaRoleDressSceneHolder.h"

#include <algorithm>

#include "characters/dress/DressOffers.h"
#include "characters/dress/ZunaAssetConfigHolder.h"
#include "framework/util/ZunaData.h"

namespace Brisel {

using Engine::Ref;

namespace {

// A plain search from the front: the first of several entries with the id wins, and none is
// returned without a match.
Ref<ZunaRoleDressItemHolder> FindIn(const ZunaRoleDressItemHolders& entries, const std::string& itemId) {
  const auto found = std::ranges::find_if(entries, [&](const auto& entry) { return entry->id == itemId; });
  return found == entries.end() ? nullptr : *found;
}

}  // namespace

ZunaRoleDressItemHolders ZunaRoleDressSceneHolder::GetItemHolders(const std::string& categoryId) const {
  return ZunaDataExtensions::GetValue(m_CategoryItemHolderDic, categoryId);
}

Ref<ZunaRoleDressItemHolder> ZunaRoleDressSceneHolder::GetItemHolder(const std::string& itemId) const {
  // The category is not known here, so the lists are searched one after another; the overload with
  // a category looks through one list only.
  for (const auto& [categoryId, entries] : m_CategoryItemHolderDic)
    if (const auto found = FindIn(entries, itemId)) return found;
  return nullptr;
}

Ref<ZunaRoleDressItemHolder> ZunaRoleDressSceneHolder::GetItemHolder(const std::string& categoryId,
                                                                     const std::string& itemId) const {
  return FindIn(GetItemHolders(categoryId), itemId);
}

Ref<ZunaRoleDressItemHolder> ZunaRoleDressSceneHolder::GetRandomItemHolder(bool onlyOwned) {
  ZunaRoleDressItemHolders all;
  // Draws from the raw list, so an entry without a catalogue item can be among the candidates,
  // unlike in the draw by category.
  for (ZunaRoleDressItemHolder& entry : itemHolders) all.push_back(&entry);
  return RandomOf(all, onlyOwned);
}

Ref<ZunaRoleDressItemHolder> ZunaRoleDressSceneHolder::GetRandomItemHolder(const std::string& categoryId,
                                                                           bool onlyOwned) const {
  return RandomOf(GetItemHolders(categoryId), onlyOwned);
}

ZunaRoleDressItemHolders ZunaRoleDressSceneHolder::GetRandomSuitItemHolders(bool onlyOwned) const {
  // The catalogue is two levels up, above the girl's holder, and is used without a test, so both
  // levels have to be linked by now.
  const auto catalogue = ParentHolder()->ParentHolder().As<ZunaAssetConfigHolder>();
  return RandomSuitOf(m_CategoryItemHolderDic, *catalogue, onlyOwned);
}

ZunaRoleDressItemHolders ZunaRoleDressSceneHolder::GetRandomSuitItemHolders(const std::vector<std::string>& categoryIds,
                                                                            bool onlyOwned) const {
  ZunaRoleDressItemHolders suit;
  // Each category is drawn on its own, without regard to the other picks. One that yields nothing
  // is left out, so the outfit may be shorter than the list; one named twice is drawn twice.
  for (const std::string& categoryId : categoryIds)
    if (const auto entry = GetRandomItemHolder(categoryId, onlyOwned)) suit.push_back(entry);
  return suit;
}

std::vector<std::string> ZunaRoleDressSceneHolder::GetRandomSuitItemIds(bool onlyOwned) const {
  return IdsOf(GetRandomSuitItemHolders(onlyOwned));
}
std::vector<std::string> ZunaRoleDressSceneHolder::GetRandomSuitItemIds(const std::vector<std::string>& categoryIds,
                                                                        bool onlyOwned) const {
  return IdsOf(GetRandomSuitItemHolders(categoryIds, onlyOwned));
}

void ZunaRoleDressSceneHolder::Fields(Engine::Archive& fields) {
  ZunaHolderBase::Fields(fields);
  fields("itemHolders", itemHolders);
}

void ZunaRoleDressSceneHolder::LinkParent(const Ref<ZunaHolderBase>& parentHolder) {
  ZunaHolderBase::LinkParent(parentHolder);
  LinkSubHolders(itemHolders);
  // Entries are appended below, so without this a second linking would list each of them twice.
  m_CategoryItemHolderDic.clear();
  // Goes through the argument to reach the catalogue, which works only if the girl's holder was
  // given its own parent before it links its shops.
  const auto catalogue = parentHolder->ParentHolder().As<ZunaAssetConfigHolder>();
  for (ZunaRoleDressItemHolder& entry : itemHolders) {
    const Ref<ZunaDressItemHolder> item = catalogue->GetItemHolder(entry.id);
    // An entry that the catalogue does not know stays in `itemHolders` but gets no link and no
    // category.
    if (!item) continue;
    entry.SetLinkedDressItemHolder(item);
    item->LinkRoleDressItemHolder(&entry);
    // The category comes from the catalogue item, as the entry has none; the first entry of a
    // category creates its list.
    m_CategoryItemHolderDic[item->CategoryId()].push_back(&entry);
  }
}

std::string ZunaRoleDressSceneHolder::PrintContent(const std::string& indentations) const {
  return ZunaHolderBase::PrintContent(indentations) + "\n" +
         PrintSubHolders("itemHolders", itemHolders, indentations + '\t') + indentations;
}

}  // namespace Brisel
