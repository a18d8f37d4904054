#include "framework/util/ZunaRandomIdGenerator.h"

#include <numeric>
#include <utility>

#include "engine/values/Random.h"

namespace Brisel {

ZunaRandomIdGenerator::ZunaRandomIdGenerator(int pIdCount) : m_Count(pIdCount) {
  if (m_Count <= 0) return;
  m_Ids.resize(static_cast<std::size_t>(m_Count));
  std::iota(m_Ids.begin(), m_Ids.end(), 0);
  Reset();
}

void ZunaRandomIdGenerator::Reset() {
  m_FirstIndex = 0;
  m_LastIndex = m_Count;
  m_Backward = false;
}

int ZunaRandomIdGenerator::RandomId() {
  if (m_Count <= 0) return -1;
  if (m_Count == 1) return m_Ids[0];
  const auto at = [this](int index) -> int& { return m_Ids[static_cast<std::size_t>(index)]; };
  int& drawn = at(Engine::Random::Shared().Range(m_FirstIndex, m_LastIndex));
  const int id = drawn;
  // The drawn one leaves the window at the end towards which the pass goes. Its last draw stays out of the next pass.
  if (!m_Backward) {
    if (--m_LastIndex >= 1) {
      std::swap(drawn, at(m_LastIndex));
    } else {
      m_Backward = true;
      m_FirstIndex = 1;
      m_LastIndex = m_Count;
    }
  } else if (m_FirstIndex < m_Count - 1) {
    std::swap(drawn, at(m_FirstIndex++));
  } else {
    m_Backward = false;
    m_FirstIndex = 0;
    m_LastIndex = m_Count - 1;
  }
  return id;
}

}  // namespace Brisel
