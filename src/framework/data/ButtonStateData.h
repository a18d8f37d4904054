#pragma once

#include <set>
#include <string>

namespace Brisel {

// Which items were released in this run.
class ButtonStateData {
 public:
  static ButtonStateData& Instance();

  void AddRelease(const std::string& pStr) { m_ReleaseItemList.insert(pStr); }
  bool IsReleased(const std::string& pStr) const { return m_ReleaseItemList.contains(pStr); }
  void RemoveRelease(const std::string& key) { m_ReleaseItemList.erase(key); }
  void Clear() { m_ReleaseItemList.clear(); }

 private:
  std::set<std::string> m_ReleaseItemList;
};

}  // namespace Brisel
