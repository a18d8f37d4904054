/*
 * Groups the items of one kind and keeps a lookup by id beside the list. The list holds the items
 * themselves, while the lookup and GetRandomItemHolder point into it, so a change to the list
 * calls for another LinkParent.
 */
#include "characters/dress/ZunaDressCategoryHolder.h"

#include "characters/dress/CatalogueIds.h"
#include "engine/values/Random.h"

namespace Brisel {

Engine::Ref<ZunaDressItemHolder> ZunaDressCategoryHolder::GetRandomItemHolder() {
  if (itemHolders.empty()) return nullptr;
  const auto count = static_cast<std::int32_t>(itemHolders.size());
  // Range must leave out its upper end: with 3 items the valid places are 0, 1 and 2.
  return &itemHolders[static_cast<std::size_t>(Engine::Random::Shared().Range(0, count))];
}

void ZunaDressCategoryHolder::Fields(Engine::Archive& fields) {
  ZunaAssetHolderBase::Fields(fields);
  fields("isMain", isMain)("itemHolders", itemHolders);
}

void ZunaDressCategoryHolder::LinkParent(const Engine::Ref<ZunaHolderBase>& parentHolder) {
  ZunaAssetHolderBase::LinkParent(parentHolder);
  LinkSubHolders(itemHolders);
  // The catalogue can be linked more than once, so the old entries have to go first.
  m_ItemHolderDic.clear();
  for (ZunaDressItemHolder& item : itemHolders) AddById(m_ItemHolderDic, item);
}

std::string ZunaDressCategoryHolder::PrintContent(const std::string& indentations) const {
  return ZunaAssetHolderBase::PrintContent(indentations) + "\n" +
         PrintSubHolders("itemHolders", itemHolders, indentations + '\t') + indentations;
}

}  // namespace Brisel
