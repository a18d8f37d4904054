/*
 * Ties each makeup scene to its own data by binding IZunaMakeupData when the signals are set up.
 * Whoever asks for the interface gets what the running scene offers.
 */
#include "activities/salon/makeup/GameMakeupSceneModules.h"

#include "activities/salon/makeup/GameMakeupData.h"

namespace Game {

using Brisel::IZunaMakeupData;
using Brisel::ZunaMakeupSceneModule;

void GameMakeupFaceSceneModule::InitSignals() {
  ZunaMakeupSceneModule::InitSignals();
  BindType<IZunaMakeupData, GameMakeupFaceData>();
}

// Undoes InitSignals in reverse: the binding goes first, then what the base has set up.
void GameMakeupFaceSceneModule::CleanSignals() {
  Unbind<IZunaMakeupData>();
  ZunaMakeupSceneModule::CleanSignals();
}

void GameMakeupSceneModule::InitSignals() {
  ZunaMakeupSceneModule::InitSignals();
  BindType<IZunaMakeupData, GameMakeupData>();
}

void GameMakeupSceneModule::CleanSignals() {
  Unbind<IZunaMakeupData>();
  ZunaMakeupSceneModule::CleanSignals();
}

void GameMakeupEyesSceneModule::InitSignals() {
  ZunaMakeupSceneModule::InitSignals();
  BindType<IZunaMakeupData, GameMakeupEyesData>();
}

void GameMakeupEyesSceneModule::CleanSignals() {
  Unbind<IZunaMakeupData>();
  ZunaMakeupSceneModule::CleanSignals();
}

}  // namespace Game
