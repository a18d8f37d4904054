#pragma once

// How the girls pose for the cover shoot.

#include <vector>

#include "framework/animation/QbAnimationData.h"

namespace Game {

class CoverShootSceneData : public Engine::Shared {
 public:
  using Entry = Engine::Ref<Brisel::QbAnimationData>;

  void SetUp() override;

  Entry CoverShoot_Glad, CoverShoot_Crown2, CoverShoot_Crown;
  Entry CoverShoot_Camera1, CoverShoot_Camera2, CoverShoot_Camera3;
};

// One pose, then the girls are glad twice, and so on; never the same pose twice in a row.
class CoverShootAnimData : public Engine::Shared, public Brisel::ISceneAnimationData {
 public:
  using Entries = std::vector<CoverShootSceneData::Entry>;

  CoverShootAnimData();

  Entries GetAllAnimList() const;
  CoverShootSceneData::Entry GetNextAnimData() override;

 private:
  Entries m_basicData, m_PoseData;
  int random_count = 0;
  int oldIndex = -1;
};

}  // namespace Game
