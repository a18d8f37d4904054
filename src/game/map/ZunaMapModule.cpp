#include "game/map/ZunaMapModule.h"

#include "game/map/DailySignals.h"

namespace Game {

void ZunaMapModule::InitSignals() {
  ZunaSceneModuleBase::InitSignals();
  Bind<DailyProgressSignal>();
  Bind<DailyProgressStateUpdateSignal>();
  Bind<ControlRewardItem>();
  Bind<GenerCoinGroundSignal>();
}

void ZunaMapModule::CleanSignals() {
  ZunaSceneModuleBase::CleanSignals();
  Unbind<DailyProgressSignal>();
  Unbind<DailyProgressStateUpdateSignal>();
  Unbind<ControlRewardItem>();
  Unbind<GenerCoinGroundSignal>();
}

}  // namespace Game
