#include "activities/salon/nail/NailSceneModule.h"

#include "activities/salon/nail/NailSignals.h"

namespace Brisel {

void NailSceneModule::InitSignals() {
  ZunaSceneModuleBase::InitSignals();
  Bind<Game::NailHideStateGuideSingal>();
}

void NailSceneModule::CleanSignals() {
  ZunaSceneModuleBase::CleanSignals();
  Unbind<Game::NailHideStateGuideSingal>();
}

}  // namespace Brisel
