#pragma once

#include <algorithm>
#include <vector>

namespace Game {

// Which pimples are popped, and which are swabbed, by their numbers. Each girl has hers.
class SpaPimpleRecord {
 public:
  std::vector<int> m_PimpleData;
  std::vector<int> m_PimpleSwabData;

  void AddPimple(int index) { m_PimpleData.push_back(index); }
  void AddPimpleSwab(int index) { m_PimpleSwabData.push_back(index); }
  void ClearPimples() { *this = {}; }
  bool ContainsPimpleZhen(int index) const { return Contains(m_PimpleData, index); }
  bool ContainsPimpleSwab(int index) const { return Contains(m_PimpleSwabData, index); }

 private:
  static bool Contains(const std::vector<int>& list, int index) { return std::ranges::find(list, index) != list.end(); }
};

}  // namespace Game
