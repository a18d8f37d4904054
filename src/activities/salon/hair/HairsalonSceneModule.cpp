#include "activities/salon/hair/HairsalonSceneModule.h"

#include "activities/salon/hair/HairSalonSignals.h"

namespace Game {

void HairsalonSceneModule::InitSignals() {
  ZunaSceneModuleBase::InitSignals();
  Bind<HairSalonToNextStepSignal>();
  Bind<HairSalonPlayCompletePSSignal>();
  Bind<HairSalonStepFinish>();
  Bind<HairSalonClearWaterSignal>();
  Bind<HairSalonToggleChangeSignal>();
  Bind<HairSalonDyeAnimationSignal>();
  Bind<HairSalonDyeWaterClearSignal>();
  Bind<HairSalonBacteriaCombResetSignal>();
  Bind<HairSalonPutdownHairSignal>();
}

void HairsalonSceneModule::CleanSignals() {
  Unbind<HairSalonToNextStepSignal>();
  Unbind<HairSalonPlayCompletePSSignal>();
  Unbind<HairSalonStepFinish>();
  Unbind<HairSalonClearWaterSignal>();
  Unbind<HairSalonToggleChangeSignal>();
  Unbind<HairSalonDyeAnimationSignal>();
  Unbind<HairSalonDyeWaterClearSignal>();
  Unbind<HairSalonBacteriaCombResetSignal>();
  Unbind<HairSalonPutdownHairSignal>();
  ZunaSceneModuleBase::CleanSignals();
}

}  // namespace Game
