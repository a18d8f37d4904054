#include "activities/show/GameContestSceneModule.h"

#include "activities/show/ContestSignals.h"
#include "activities/show/GameContestData.h"
#include "activities/show/GameNoteMiniGameData.h"

namespace Game {

void GameContestSceneModule::InitSignals() {
  ZunaSceneModuleBase::InitSignals();
  Bind<PartyVoteAddSignal>();
  Bind<PartyVoteReduceSignal>();
  Bind<TShowSendScoreSignal>();
  Bind<TShowCameraEffectSignal>();
}

void GameContestSceneModule::CleanSignals() {
  Unbind<PartyVoteAddSignal>();
  Unbind<PartyVoteReduceSignal>();
  Unbind<TShowSendScoreSignal>();
  Unbind<TShowCameraEffectSignal>();
  ZunaSceneModuleBase::CleanSignals();
}

void GameContestSceneModule::InitDatas() {
  ZunaSceneModuleBase::InitDatas();
  Bind<GameContestData>();
  Bind<GameNoteMiniGameData>();
}

void GameContestSceneModule::CleanDatas() {
  Unbind<GameContestData>();
  Unbind<GameNoteMiniGameData>();
  ZunaSceneModuleBase::CleanDatas();
}

}  // namespace Game
