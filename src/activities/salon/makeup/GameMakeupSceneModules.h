/*
 * Makes three scene modules from one template; they differ only in the type bound to
 * IZunaMakeupData.
 */
#pragma once

#include "activities/salon/makeup/GameMakeupData.h"
#include "activities/salon/makeup/ZunaMakeupSceneModule.h"

namespace Game {

// Brings what its scene offers.
template <class Offered>
class GameMakeupModuleOf : public Brisel::ZunaMakeupSceneModule {
 public:
  void InitSignals() override {
    ZunaMakeupSceneModule::InitSignals();
    BindType<Brisel::IZunaMakeupData, Offered>();
  }
  // The type unbound is the interface, so this works for whatever Offered is and must match the
  // binding above.
  void CleanSignals() override {
    Unbind<Brisel::IZunaMakeupData>();
    ZunaMakeupSceneModule::CleanSignals();
  }
};

using GameMakeupFaceSceneModule = GameMakeupModuleOf<GameMakeupFaceData>;
using GameMakeupSceneModule = GameMakeupModuleOf<GameMakeupData>;
using GameMakeupEyesSceneModule = GameMakeupModuleOf<GameMakeupEyesData>;

}  // namespace Game
