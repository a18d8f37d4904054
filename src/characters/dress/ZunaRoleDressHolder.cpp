/*
 * Answers questions about one girl's offers across her shops, mostly by filtering or merging the
 * shops in `m_SceneHolderDic` and leaving the choice of entries to the shop or to the helpers for
 * offers. `LinkParent` builds that index from `sceneHolders`, so it has to run after the fields
 * are read and again when the list changes; until then the lookups find nothing new. Outfits from
 * several shops are drawn from one merged table by category, while an outfit from a single shop is
 * drawn by that shop. The parent has to be the catalogue, which the merged draw needs.
 */
#include "characters/dress/ZunaRoleDressHolder.h"

#include <algorithm>

#include "characters/dress/CatalogueIds.h"
#include "characters/dress/ZunaAssetConfigHolder.h"
#include "characters/dress/ZunaDressStateModel.h"
#include "engine/values/Format.h"
#include "framework/modules/ZunaRoot.h"
#include "framework/util/ZunaData.h"

namespace Brisel {

using Entry = ZunaRoleDressHolder::Entry;
using Entries = ZunaRoleDressHolder::Entries;
using Scene = ZunaRoleDressHolder::Scene;

Scene ZunaRoleDressHolder::GetSceneHolder(const std::string& sceneId) const {
  return ZunaDataExtensions::GetValue(m_SceneHolderDic, sceneId);
}

// Keeps the order of the index. The condition gets the shop itself, so the index must hold no
// empty references.
template <class Condition>
std::vector<Scene> ZunaRoleDressHolder::ScenesWhere(const Condition& fits) const {
  std::vector<Scene> found;
  for (const auto& [id, scene] : m_SceneHolderDic)
    if (fits(*scene)) found.push_back(scene);
  return found;
}

std::vector<Scene> ZunaRoleDressHolder::GetSceneHoldersContainCategory(const std::string& categoryId) const {
  return ScenesWhere([&](const auto& scene) { return scene.CategoryItemHolderDic().contains(categoryId); });
}
// Searches the shop's categories, which hold only entries that the catalogue knows; an offer
// without a catalogue item is not found.
std::vector<Scene> ZunaRoleDressHolder::GetSceneHoldersContainItem(const std::string& itemId) const {
  return ScenesWhere([&](const auto& scene) { return bool(scene.GetItemHolder(itemId)); });
}
std::vector<Scene> ZunaRoleDressHolder::GetSceneHoldersContainItem(const std::string& categoryId,
                                                                   const std::string& itemId) const {
  return ScenesWhere([&](const auto& scene) { return bool(scene.GetItemHolder(categoryId, itemId)); });
}

Entry ZunaRoleDressHolder::GetRandomItemHolder(bool onlyOwned) const {
  // The shop is drawn first and the entry within it, so an entry's chance depends on how many
  // others share its shop. If the drawn shop has nothing suitable, no other is tried and the
  // result is none.
  const Scene scene = ZunaData::GetRandomItem(ScenesWhere([](const auto&) { return true; }));
  return scene ? scene->GetRandomItemHolder(onlyOwned) : nullptr;
}
Entry ZunaRoleDressHolder::GetRandomItemHolder(const std::string& categoryId, bool onlyOwned) const {
  // Only shops with the category take part in the draw, but with `onlyOwned` the chosen one may
  // still yield none.
  const Scene scene = ZunaData::GetRandomItem(GetSceneHoldersContainCategory(categoryId));
  return scene ? scene->GetRandomItemHolder(categoryId, onlyOwned) : nullptr;
}
Entry ZunaRoleDressHolder::GetRandomItemHolder(const std::string& sceneId, const std::string& categoryId,
                                               bool onlyOwned) const {
  const Scene scene = GetSceneHolder(sceneId);
  return scene ? scene->GetRandomItemHolder(categoryId, onlyOwned) : nullptr;
}

Entries ZunaRoleDressHolder::GetRandomSuitItemHolders(bool onlyOwned) const {
  // The shops have to be named one by one, because an empty list of shops means no shop at all,
  // whereas an empty list of categories means every category.
  Ids all;
  for (const auto& [id, scene] : m_SceneHolderDic) all.push_back(id);
  return GetRandomSuitItemHolders(all, onlyOwned);
}
Entries ZunaRoleDressHolder::GetRandomSuitItemHolders(const Ids& sceneIds, bool onlyOwned) const {
  return GetRandomSuitItemHolders(sceneIds, Ids(), onlyOwned);
}
Entries ZunaRoleDressHolder::GetRandomSuitItemHolders(const Ids& sceneIds, const Ids& categoryIds,
                                                      bool onlyOwned) const {
  // The parent is used without a test, so this holder has to be linked under the catalogue before
  // an outfit is drawn.
  return RandomSuitOf(CollectAllCategoryItemHolders(sceneIds, categoryIds), *ParentHolder().As<ZunaAssetConfigHolder>(),
                      onlyOwned);
}
Entries ZunaRoleDressHolder::GetRandomSuitItemHolders(const std::string& sceneId, bool onlyOwned) const {
  const Scene scene = GetSceneHolder(sceneId);
  return scene ? scene->GetRandomSuitItemHolders(onlyOwned) : Entries();
}
Entries ZunaRoleDressHolder::GetRandomSuitItemHolders(const std::string& sceneId, const Ids& categoryIds,
                                                      bool onlyOwned) const {
  const Scene scene = GetSceneHolder(sceneId);
  return scene ? scene->GetRandomSuitItemHolders(categoryIds, onlyOwned) : Entries();
}

ZunaRoleDressItemDic ZunaRoleDressHolder::CollectAllCategoryItemHolders(const Ids& sceneIds,
                                                                        const Ids& categoryIds) const {
  ZunaRoleDressItemDic all;
  for (const std::string& sceneId : sceneIds) {
    const Scene scene = GetSceneHolder(sceneId);
    // An unknown shop is passed over and the others still count.
    if (!scene) continue;
    for (const auto& [categoryId, entries] : scene->CategoryItemHolderDic()) {
      // The filter comes before `all[categoryId]`, which would otherwise create an empty list for
      // a category that was not asked for.
      if (!categoryIds.empty() && std::ranges::find(categoryIds, categoryId) == categoryIds.end()) continue;
      // Appends to what earlier shops brought: two hats from one shop and three from the next make
      // one list of five. A shop named twice is added twice.
      Entries& list = all[categoryId];
      list.insert(list.end(), entries.begin(), entries.end());
    }
  }
  return all;
}

Entries ZunaRoleDressHolder::GetUnOwnedItemHolders(bool containTempOwned) {
  Entries all;
  // Walks the lists themselves instead of the index by category, so entries that the catalogue
  // does not know are handed on as well. Taking references to the entries is why this method is
  // not const.
  for (ZunaRoleDressSceneHolder& scene : sceneHolders)
    for (ZunaRoleDressItemHolder& entry : scene.itemHolders) all.push_back(&entry);
  return UnOwnedOf(all, *ZunaRoot::GetInstance<ZunaDressStateModel>(), containTempOwned);
}

Entries ZunaRoleDressHolder::GetUnOwnedItemHolders(const Ids& categoryIds, bool containTempOwned) const {
  Entries all;
  // Gathers shop by shop, and within a shop in the order of the given categories. A category named
  // twice brings its entries twice to the ownership test.
  for (const auto& [id, scene] : m_SceneHolderDic)
    for (const std::string& categoryId : categoryIds) {
      const Entries entries = scene->GetItemHolders(categoryId);
      all.insert(all.end(), entries.begin(), entries.end());
    }
  return UnOwnedOf(all, *ZunaRoot::GetInstance<ZunaDressStateModel>(), containTempOwned);
}

void ZunaRoleDressHolder::Fields(Engine::Archive& fields) {
  ZunaHolderBase::Fields(fields);
  // The index is left out, as `LinkParent` derives it from `sceneHolders`.
  fields("boneItemId", boneItemId)("basicItemIds", basicItemIds)("sceneHolders", sceneHolders);
  fields("enableShadow", enableShadow);
}

void ZunaRoleDressHolder::LinkParent(const Engine::Ref<ZunaHolderBase>& parentHolder) {
  // The own parent has to be set before the shops are linked, since each shop reaches the
  // catalogue through its parent's parent.
  ZunaHolderBase::LinkParent(parentHolder);
  LinkSubHolders(sceneHolders);
  // Emptied first, so that linking again leaves no shop in the index that is gone from the list.
  m_SceneHolderDic.clear();
  for (ZunaRoleDressSceneHolder& scene : sceneHolders) AddById(m_SceneHolderDic, scene);
}

std::string ZunaRoleDressHolder::PrintContent(const std::string& indentations) const {
  // The lists go one tab deeper than this holder; the plain indentation at the end puts what
  // follows back on its own level.
  const std::string deeper = indentations + '\t';
  return Engine::Format("{0} boneItemId={1}\n", ZunaHolderBase::PrintContent(indentations), boneItemId) +
         PrintSubValues("basicItemIds", basicItemIds, deeper) + PrintSubHolders("sceneHolders", sceneHolders, deeper) +
         indentations;
}

}  // namespace Brisel
