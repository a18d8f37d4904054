#pragma once

#include <set>
#include <string>

namespace Brisel {

// What a video has opened. It lasts for one run and is not saved.
class ZunaTempUnlocks {
 public:
  void AddTempUnlockItem(const std::string& itemId) { m_TempUnlockedItemIdSet.insert(itemId); }
  void RemoveTempUnlockItem(const std::string& itemId) { m_TempUnlockedItemIdSet.erase(itemId); }
  bool IsItemTempUnlocked(const std::string& itemId) const { return m_TempUnlockedItemIdSet.contains(itemId); }
  void ResetTempUnlockSet() { m_TempUnlockedItemIdSet.clear(); }
  void TakeTempUnlocked(const ZunaTempUnlocks& from) { *this = from; }

 protected:
  std::set<std::string> m_TempUnlockedItemIdSet;
};

}  // namespace Brisel
