/*
 * Keeps the files of the dress catalogue in three groups and answers lookups by id from maps built
 * out of them. Loading, at once or in a routine, goes through the groups of files; `LinkParent`
 * then ties their contents to this root and fills the maps. Until that has happened the maps are
 * empty and the lookups find nothing. The maps hold references to the same entries that the files
 * hold.
 */
#include "characters/dress/ZunaAssetConfigHolder.h"

#include "characters/dress/CatalogueIds.h"
#include "engine/device/Console.h"
#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "framework/util/ZunaData.h"

namespace Brisel {

using Engine::Ref;

namespace {

// Stands in for a role without an entry of its own. It is an ordinary id in the same map, so
// without such an entry the answer is none.
constexpr const char* EveryRole = "common";

template <class Dic>
typename Dic::mapped_type ForRole(const Dic& roles, const std::string& roleId) {
  const auto own = ZunaDataExtensions::GetValue(roles, roleId);
  return own ? own : ZunaDataExtensions::GetValue(roles, EveryRole);
}

// A file that could not be read was told of then; the catalogue does without it.
template <class ConfigHolders, class Dic>
void LinkFiles(ConfigHolders& files, const Ref<ZunaHolderBase>& root, Dic& into) {
  // Emptied first, since a second linking would otherwise meet its own ids from before and make
  // `AddById` throw.
  into.clear();
  for (auto& file : files) {
    if (!file.AssetEntity()) continue;
    file.AssetEntity()->LinkParent(root);
    // The key is the id within the entry, not anything about its file. A repeated one throws from
    // here through `LinkParent`, so the maps after this one are not rebuilt.
    AddById(into, *file.AssetEntity());
  }
}

}  // namespace

Ref<ZunaDressCategoryHolder> ZunaAssetConfigHolder::GetCategoryHolder(const std::string& categoryId) const {
  return ZunaDataExtensions::GetValue(m_CategoryHolderDic, categoryId);
}

Ref<ZunaDressItemHolder> ZunaAssetConfigHolder::GetItemHolder(const std::string& itemId) const {
  return ZunaDataExtensions::GetValue(m_ItemHolderDic, itemId);
}

Ref<ZunaDressItemHolder> ZunaAssetConfigHolder::GetItemHolder(const std::string& categoryId,
                                                              const std::string& itemId) const {
  const Ref<ZunaDressCategoryHolder> category = GetCategoryHolder(categoryId);
  // Searches this one category, so an item that belongs to another gives none, though the lookup
  // by item id alone would find it.
  return category ? ZunaDataExtensions::GetValue(category->ItemHolderDic(), itemId) : nullptr;
}

ZunaDressItemHolders ZunaAssetConfigHolder::GetItemHolders(const std::vector<std::string>& itemIds) const {
  // Order and repeats are kept: for a, x, a with x unknown, the answer is a twice, and one error
  // is logged.
  ZunaDressItemHolders items;
  for (const std::string& itemId : itemIds) {
    if (const Ref<ZunaDressItemHolder> item = GetItemHolder(itemId))
      items.push_back(item);
    else
      Engine::LogError(Engine::Format("[{0}]->LoadItems: item id [{1}] NOT exists !",
                                      Engine::ShortClassName(typeid(*this)), itemId));
  }
  return items;
}

Ref<ZunaRoleDressHolder> ZunaAssetConfigHolder::GetRoleDressHolder(const std::string& roleId) const {
  return ForRole(m_RoleDressHolderDic, roleId);
}
Ref<ZunaRoleBodyHolder> ZunaAssetConfigHolder::GetRoleBodyHolder(const std::string& roleId) const {
  return ForRole(m_RoleBodyHolderDic, roleId);
}

Ref<ZunaDressItemHolder> ZunaAssetConfigHolder::GetRandomItemHolder() const {
  if (m_CategoryHolderDic.empty()) return nullptr;
  const auto count = static_cast<std::int32_t>(m_CategoryHolderDic.size());
  // Draws the category first and the item within it, so a small category comes up as often as a
  // large one. An index equal to `count` would reach `end()`, so this relies on `Range` leaving
  // out its upper bound.
  return std::next(m_CategoryHolderDic.begin(), Engine::Random::Shared().Range(0, count))
      ->second->GetRandomItemHolder();
}

Ref<ZunaDressItemHolder> ZunaAssetConfigHolder::GetRandomItemHolder(const std::string& categoryId) const {
  const Ref<ZunaDressCategoryHolder> category = GetCategoryHolder(categoryId);
  return category ? category->GetRandomItemHolder() : nullptr;
}

std::vector<std::string> ZunaAssetConfigHolder::GetRandomSuitCategoryIds(
    const std::vector<std::string>& categoryIds) const {
  std::vector<std::string> chosen;
  for (const std::string& categoryId : categoryIds) {
    const Ref<ZunaDressCategoryHolder> category = GetCategoryHolder(categoryId);
    // Main categories are taken before the draw and use up no random number. Unknown ids drop out,
    // and the others keep their order.
    if (category && (category->isMain || Engine::Random::Shared().Part() <= 0.5f)) chosen.push_back(categoryId);
  }
  return chosen;
}

void ZunaAssetConfigHolder::Fields(Engine::Archive& fields) {
  ZunaAssetHolderBase::Fields(fields);
  fields("categoryConfigHolders", categoryConfigHolders)("roleDressConfigHolders", roleDressConfigHolders);
  fields("roleBodyConfigHolders", roleBodyConfigHolders);
}

void ZunaAssetConfigHolder::LoadProcess() {
  LoadSubHolderAssets(categoryConfigHolders);
  LoadSubHolderAssets(roleDressConfigHolders);
  LoadSubHolderAssets(roleBodyConfigHolders);
}

Engine::Routine ZunaAssetConfigHolder::LoadAsyncProcess() {
  // The groups are awaited one after another, in the order `LoadProcess` uses.
  co_await LoadAsyncSubHolderAssets(categoryConfigHolders);
  co_await LoadAsyncSubHolderAssets(roleDressConfigHolders);
  co_await LoadAsyncSubHolderAssets(roleBodyConfigHolders);
}

void ZunaAssetConfigHolder::UnloadProcess() {
  UnloadSubHolderAssets(categoryConfigHolders);
  UnloadSubHolderAssets(roleDressConfigHolders);
  UnloadSubHolderAssets(roleBodyConfigHolders);
}

void ZunaAssetConfigHolder::LinkParent(const Ref<ZunaHolderBase>& parentHolder) {
  ZunaAssetHolderBase::LinkParent(parentHolder);
  // These calls take the file holders; `LinkFiles` afterwards makes this catalogue the parent of
  // the entry read from each file.
  LinkSubHolders(categoryConfigHolders);
  LinkSubHolders(roleDressConfigHolders);
  LinkSubHolders(roleBodyConfigHolders);
  LinkCategories();  // before the girls, whose offers look their items up
  LinkFiles(roleDressConfigHolders, this, m_RoleDressHolderDic);
  LinkFiles(roleBodyConfigHolders, this, m_RoleBodyHolderDic);
}

// Fills the category map and then, from it, one map of all items. Item ids must therefore be
// unique across the whole catalogue: the same id in two categories throws, even though each
// category alone is in order.
void ZunaAssetConfigHolder::LinkCategories() {
  LinkFiles(categoryConfigHolders, this, m_CategoryHolderDic);
  m_ItemHolderDic.clear();
  for (const auto& [categoryId, category] : m_CategoryHolderDic)
    for (const auto& [itemId, item] : category->ItemHolderDic()) AddById(m_ItemHolderDic, *item);
}

std::string ZunaAssetConfigHolder::PrintContent(const std::string& indentations) const {
  const std::string deeper = indentations + '\t';
  // Prints the files and then the maps, one tab deeper, so an entry that was linked appears under
  // both. The map of all items is not printed by itself.
  return ZunaAssetHolderBase::PrintContent(indentations) + "\n" +
         PrintSubHolders("categoryConfigHolders", categoryConfigHolders, deeper) +
         PrintSubHolders("roleDressConfigHolders", roleDressConfigHolders, deeper) +
         PrintSubHolders("roleBodyConfigHolders", roleBodyConfigHolders, deeper) +
         PrintSubHolders("CategoryHolderDic", m_CategoryHolderDic, deeper) +
         PrintSubHolders("RoleDressHolderDic", m_RoleDressHolderDic, deeper) +
         PrintSubHolders("RoleBodyHolderDic", m_RoleBodyHolderDic, deeper) + indentations;
}

}  // namespace Brisel
