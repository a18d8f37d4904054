#pragma once

// How the girls pose for the cover shoot.

#include "characters/life/IdlePoses.h"

namespace Game {

class CoverShootSceneData : public Engine::Shared {
 public:
  using Entry = Engine::Ref<Brisel::QbAnimationData>;

  void SetUp() override;

  Entry CoverShoot_Glad, CoverShoot_Crown2, CoverShoot_Crown;
  Entry CoverShoot_Camera1, CoverShoot_Camera2, CoverShoot_Camera3;
};

// One pose, then the girls are glad twice, and so on.
class CoverShootAnimData : public Brisel::IdlePoses {
 public:
  CoverShootAnimData();

  Entries GetAllAnimList() const;
};

}  // namespace Game
