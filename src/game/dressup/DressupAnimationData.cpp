#include "game/dressup/DressupAnimationData.h"

#include "framework/modules/ZunaRoot.h"
#include "game/dressup/ZunaDressupData.h"

namespace Game {
namespace {

ZunaDressupData& Data() { return *Brisel::ZunaRoot::GetInstance<ZunaDressupData>(); }

}  // namespace

Dressup01AnimationData::Dressup01AnimationData()
    : IdlePoses({Data().CA_Dressup_01_Standby}, {Data().CA_Dressup_01_Pose2, Data().CA_Dressup_01_Pose1}, 1) {}
Dressup02AnimationData::Dressup02AnimationData()
    : IdlePoses({Data().CA_Dressup_02_Standby}, {Data().CA_Dressup_02_Pose2, Data().CA_Dressup_02_Pose1}, 1) {}
Dressup03AnimationData::Dressup03AnimationData()
    : IdlePoses({Data().CA_Dressup_03_Standby}, {Data().CA_Dressup_03_Pose2, Data().CA_Dressup_03_Pose1}, 1) {}

}  // namespace Game
