#pragma once

#include <set>
#include <string>
#include <vector>

#include "data/db/Records.h"
#include "engine/values/Archive.h"
#include "framework/data/Cloned.h"
#include "framework/locks/ZunaTempUnlocks.h"

namespace Brisel {

// Which items of one kind the player owns, and what a video has opened.
struct ZunaLockableStateData : Quillo::IStateData, ZunaTempUnlocks {
  std::vector<std::string> purchasedItemIds;  // in the order of buying

  void AddPurchaseItem(const std::string& itemId);
  void RemovePurchaseItem(const std::string& itemId);
  bool IsItemPurchased(const std::string& itemId) const { return m_PurchasedItemIdSet.contains(itemId); }

  virtual Engine::Ref<ZunaLockableStateData> Create() const = 0;  // a new one of the same class
  virtual void CloneContent(const ZunaLockableStateData& source);
  Engine::Ref<ZunaLockableStateData> Clone() const;

  // Follows the list, whenever that was read.
  void Init();

  std::string ToLogString() const override;
  virtual void Fields(Engine::Archive& fields) { fields("purchasedItemIds", purchasedItemIds); }
  static void Merging(Quillo::MergeRules& members) { members.Owned("purchasedItemIds"); }

 private:
  std::set<std::string> m_PurchasedItemIdSet;
};

}  // namespace Brisel
