#include "game/dressup/DressupAnimationData.h"

#include "framework/modules/ZunaRoot.h"
#include "framework/util/ZunaData.h"
#include "game/dressup/ZunaDressupData.h"

namespace Game {
namespace {

ZunaDressupData& Data() { return *Brisel::ZunaRoot::GetInstance<ZunaDressupData>(); }

}  // namespace

Dressup01AnimationData::Dressup01AnimationData()
    : DressupAnimationData({Data().CA_Dressup_01_Standby}, {Data().CA_Dressup_01_Pose2, Data().CA_Dressup_01_Pose1}) {}
Dressup02AnimationData::Dressup02AnimationData()
    : DressupAnimationData({Data().CA_Dressup_02_Standby}, {Data().CA_Dressup_02_Pose2, Data().CA_Dressup_02_Pose1}) {}
Dressup03AnimationData::Dressup03AnimationData()
    : DressupAnimationData({Data().CA_Dressup_03_Standby}, {Data().CA_Dressup_03_Pose2, Data().CA_Dressup_03_Pose1}) {}

DressupAnimationData::Entry DressupAnimationData::GetNextAnimData() {
  if (random_count > 0) {
    --random_count;
    return Brisel::ZunaData::GetRandomItem(m_basicData);
  }
  random_count = 2;
  const int poses = static_cast<int>(m_PoseData.size());
  int index = oldIndex;
  while (index == oldIndex) index = Engine::Random::Shared().Range(0, poses);
  oldIndex = index;
  return m_PoseData[static_cast<std::size_t>(index)];
}

}  // namespace Game
