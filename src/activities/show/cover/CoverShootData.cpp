#include "activities/show/cover/CoverShootData.h"

#include "framework/modules/ZunaRoot.h"
#include "framework/util/QbRandom.h"

namespace Game {

using Brisel::QbRandom;

namespace {

CoverShootSceneData::Entry Pose(const std::string& name) {
  return Engine::Make<Brisel::QbAnimationData>(name, "voice/player@" + name, Engine::WrapMode::Once);
}

int AnyOf(const CoverShootAnimData::Entries& entries) { return QbRandom::Range(0, static_cast<int>(entries.size())); }

}  // namespace

void CoverShootSceneData::SetUp() {
  CoverShoot_Glad = Pose("photo_glad");
  CoverShoot_Crown2 = Pose("photo_crown2");
  CoverShoot_Crown = Pose("photo_crown");
  CoverShoot_Camera1 = Pose("photo_camera01");
  CoverShoot_Camera2 = Pose("photo_camera02");
  CoverShoot_Camera3 = Pose("photo_camera03");
}

CoverShootAnimData::CoverShootAnimData() {
  const CoverShootSceneData& data = *Brisel::ZunaRoot::GetInstance<CoverShootSceneData>();
  m_basicData = {data.CoverShoot_Glad};
  m_PoseData = {data.CoverShoot_Camera1, data.CoverShoot_Camera3, data.CoverShoot_Crown, data.CoverShoot_Camera2};
}

CoverShootAnimData::Entries CoverShootAnimData::GetAllAnimList() const {
  Entries all = m_basicData;
  all.insert(all.end(), m_PoseData.begin(), m_PoseData.end());
  return all;
}

CoverShootSceneData::Entry CoverShootAnimData::GetNextAnimData() {
  if (random_count > 0) {
    --random_count;
    return m_basicData[static_cast<std::size_t>(AnyOf(m_basicData))];
  }
  random_count = 2;
  int index = AnyOf(m_PoseData);
  while (index == oldIndex) index = AnyOf(m_PoseData);
  oldIndex = index;
  return m_PoseData[static_cast<std::size_t>(index)];
}

}  // namespace Game
