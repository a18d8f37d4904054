/*
 * Keeps the bought items twice: as a list, which is what `Fields` stores, and as a set, which
 * answers `IsItemPurchased`. Both must change together, and `Init` has to rebuild the set after
 * the list has been read.
 */
#include "framework/locks/ZunaLockableStateData.h"

#include <algorithm>

#include "engine/values/Format.h"

namespace Brisel {

void ZunaLockableStateData::AddPurchaseItem(const std::string& itemId) {
  // The set drops a repeated id but the list does not, so callers check first, as
  // `ZunaLockableStateModel` does.
  m_PurchasedItemIdSet.insert(itemId);
  purchasedItemIds.push_back(itemId);
}

void ZunaLockableStateData::RemovePurchaseItem(const std::string& itemId) {
  if (m_PurchasedItemIdSet.erase(itemId) == 0) return;
  const auto found = std::ranges::find(purchasedItemIds, itemId);
  if (found != purchasedItemIds.end()) purchasedItemIds.erase(found);
}

void ZunaLockableStateData::CloneContent(const ZunaLockableStateData& source) {
  TakeTempUnlocked(source);
  purchasedItemIds = source.purchasedItemIds;
  m_PurchasedItemIdSet = source.m_PurchasedItemIdSet;
}

Engine::Ref<ZunaLockableStateData> ZunaLockableStateData::Clone() const {
  // `Create` supplies the derived class, and the virtual `CloneContent` lets it copy its own
  // members too.
  const Engine::Ref<ZunaLockableStateData> clone = Create();
  clone->CloneContent(*this);
  return clone;
}

void ZunaLockableStateData::Init() {
  m_PurchasedItemIdSet = std::set<std::string>(purchasedItemIds.begin(), purchasedItemIds.end());
}

std::string ZunaLockableStateData::ToLogString() const {
  return Engine::Format("{0}: m_TempUnlockedItemIdSet [{1}], purchasedItemIds [{2}]", GetStateName(),
                        m_TempUnlockedItemIdSet.size(), purchasedItemIds.size());
}

}  // namespace Brisel
