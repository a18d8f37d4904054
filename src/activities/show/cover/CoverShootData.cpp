#include "activities/show/cover/CoverShootData.h"

#include "framework/modules/ZunaRoot.h"

namespace Game {
namespace {

CoverShootSceneData::Entry Pose(const std::string& name) {
  return Engine::Make<Brisel::QbAnimationData>(name, "voice/player@" + name, Engine::WrapMode::Once);
}

CoverShootSceneData& Data() { return *Brisel::ZunaRoot::GetInstance<CoverShootSceneData>(); }

}  // namespace

void CoverShootSceneData::SetUp() {
  CoverShoot_Glad = Pose("photo_glad");
  CoverShoot_Crown2 = Pose("photo_crown2");
  CoverShoot_Crown = Pose("photo_crown");
  CoverShoot_Camera1 = Pose("photo_camera01");
  CoverShoot_Camera2 = Pose("photo_camera02");
  CoverShoot_Camera3 = Pose("photo_camera03");
}

CoverShootAnimData::CoverShootAnimData()
    : IdlePoses(
          {Data().CoverShoot_Glad},
          {Data().CoverShoot_Camera1, Data().CoverShoot_Camera3, Data().CoverShoot_Crown, Data().CoverShoot_Camera2},
          0) {}

CoverShootAnimData::Entries CoverShootAnimData::GetAllAnimList() const {
  Entries all = m_basicData;
  all.insert(all.end(), m_PoseData.begin(), m_PoseData.end());
  return all;
}

}  // namespace Game
