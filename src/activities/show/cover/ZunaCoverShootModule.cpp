/*
 * Binds the cover shoot's signals and scene data, and unbinds them again. Each Init method has a
 * Clean method with the same list, so a type added to one belongs in the other too. The base class
 * goes first in all of them.
 */
#include "activities/show/cover/ZunaCoverShootModule.h"

#include "activities/show/cover/CoverShootData.h"
#include "activities/show/cover/CoverShootSignals.h"

namespace Game {

void ZunaCoverShootModule::InitSignals() {
  ZunaSceneModuleBase::InitSignals();
  Bind<CSCoverShowSingal>();
  Bind<CSStartSelectedSingal>();
  Bind<CSHideCharacterSignal>();
  Bind<SaveEditSignal>();
}

void ZunaCoverShootModule::CleanSignals() {
  ZunaSceneModuleBase::CleanSignals();
  Unbind<CSCoverShowSingal>();
  Unbind<CSStartSelectedSingal>();
  Unbind<CSHideCharacterSignal>();
  Unbind<SaveEditSignal>();
}

void ZunaCoverShootModule::InitDatas() {
  ZunaSceneModuleBase::InitDatas();
  Bind<CoverShootSceneData>();
}

void ZunaCoverShootModule::CleanDatas() {
  ZunaSceneModuleBase::CleanDatas();
  Unbind<CoverShootSceneData>();
}

}  // namespace Game
