#pragma once

#include <vector>

namespace Brisel {

// Hands out the ids from 0 on by chance, never one twice in a row: all of them once, then again and again all but the
// one drawn last.
class ZunaRandomIdGenerator {
 public:
  explicit ZunaRandomIdGenerator(int pIdCount);

  int Count() const { return m_Count; }
  int RandomId();  // -1 when there are none
  void Reset();

 private:
  std::vector<int> m_Ids;  // those in [first, last) may be drawn next
  int m_Count;
  int m_FirstIndex = 0;
  int m_LastIndex = 0;
  bool m_Backward = false;
};

}  // namespace Brisel
