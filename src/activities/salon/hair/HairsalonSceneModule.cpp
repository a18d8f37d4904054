#include "activities/salon/hair/HairsalonSceneModule.h"

#include "activities/salon/hair/HairSalonSignals.h"

namespace Game {

void HairsalonSceneModule::InitSignals() {
  ZunaSceneModuleBase::InitSignals();
  Bind<HairSalonClearWaterSignal>();
  Bind<HairSalonStepFinish>();
  Bind<HairSalonToNextStepSignal>();
  Bind<HairSalonToggleChangeSignal>();
  Bind<HairSalonPlayCompletePSSignal>();
  Bind<HairSalonDyeAnimationSignal>();
  Bind<HairSalonDyeWaterClearSignal>();
  Bind<HairSalonBacteriaCombResetSignal>();
  Bind<HairSalonPutdownHairSignal>();
}

void HairsalonSceneModule::CleanSignals() {
  Unbind<HairSalonClearWaterSignal>();
  Unbind<HairSalonStepFinish>();
  Unbind<HairSalonToNextStepSignal>();
  Unbind<HairSalonToggleChangeSignal>();
  Unbind<HairSalonPlayCompletePSSignal>();
  Unbind<HairSalonDyeAnimationSignal>();
  Unbind<HairSalonDyeWaterClearSignal>();
  Unbind<HairSalonBacteriaCombResetSignal>();
  Unbind<HairSalonPutdownHairSignal>();
  ZunaSceneModuleBase::CleanSignals();
}

}  // namespace Game
