/*
 * Binds the two signals of the spa steps when the scene sets its signals up, and unbinds them at
 * cleaning.
 */
#include "activities/salon/spa/ZunaSpaSceneModule.h"

#include "activities/salon/spa/SpaSignals.h"

namespace Game {

void ZunaSpaSceneModule::InitSignals() {
  ZunaSceneModuleBase::InitSignals();
  Bind<SpaNextSignal>();
  Bind<SpaCategorySignal>();
}

void ZunaSpaSceneModule::CleanSignals() {
  ZunaSceneModuleBase::CleanSignals();
  Unbind<SpaNextSignal>();
  Unbind<SpaCategorySignal>();
}

}  // namespace Game
