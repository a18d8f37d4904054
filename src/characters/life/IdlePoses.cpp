#include "characters/life/IdlePoses.h"

#include "framework/util/ZunaData.h"

namespace Brisel {

IdlePoses::Entry IdlePoses::GetNextAnimData() {
  if (random_count > 0) {
    --random_count;
    return ZunaData::GetRandomItem(m_basicData);
  }
  random_count = 2;
  const int poses = static_cast<int>(m_PoseData.size());
  int index = oldIndex;
  while (index == oldIndex) index = Engine::Random::Shared().Range(0, poses);
  oldIndex = index;
  return m_PoseData[static_cast<std::size_t>(index)];
}

}  // namespace Brisel
