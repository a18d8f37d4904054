#pragma once

#include "characters/makeup/ZunaMakeupSceneModule.h"

namespace Game {

// Each brings what its scene offers.
class GameMakeupFaceSceneModule : public Brisel::ZunaMakeupSceneModule {
 public:
  void InitSignals() override;
  void CleanSignals() override;
};

class GameMakeupSceneModule : public Brisel::ZunaMakeupSceneModule {
 public:
  void InitSignals() override;
  void CleanSignals() override;
};

class GameMakeupEyesSceneModule : public Brisel::ZunaMakeupSceneModule {
 public:
  void InitSignals() override;
  void CleanSignals() override;
};

}  // namespace Game
