#pragma once

#include <set>
#include <string>
#include <vector>

#include "data/db/Records.h"
#include "engine/values/Archive.h"

namespace Brisel {

// Which items of one kind the player owns. What a video has opened is not saved.
struct ZunaLockableStateData : Quillo::IStateData {
  std::vector<std::string> purchasedItemIds;  // in the order of buying

  void AddTempUnlockItem(const std::string& itemId) { m_TempUnlockedItemIdSet.insert(itemId); }
  void RemoveTempUnlockItem(const std::string& itemId) { m_TempUnlockedItemIdSet.erase(itemId); }
  bool IsItemTempUnlocked(const std::string& itemId) const { return m_TempUnlockedItemIdSet.contains(itemId); }
  void ResetTempUnlockSet() { m_TempUnlockedItemIdSet.clear(); }
  void TakeTempUnlocked(const ZunaLockableStateData& from) { m_TempUnlockedItemIdSet = from.m_TempUnlockedItemIdSet; }

  void AddPurchaseItem(const std::string& itemId);
  void RemovePurchaseItem(const std::string& itemId);
  bool IsItemPurchased(const std::string& itemId) const { return m_PurchasedItemIdSet.contains(itemId); }

  // Follows the list, whenever that was read.
  void Init();

  std::string ToLogString() const override;
  virtual void Fields(Engine::Archive& fields) { fields("purchasedItemIds", purchasedItemIds); }

 private:
  std::set<std::string> m_TempUnlockedItemIdSet;
  std::set<std::string> m_PurchasedItemIdSet;
};

}  // namespace Brisel
