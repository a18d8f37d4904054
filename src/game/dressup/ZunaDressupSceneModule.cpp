#include "game/dressup/ZunaDressupSceneModule.h"

#include "game/dressup/DressupSignals.h"
#include "game/dressup/ZunaDressupData.h"

namespace Game {

void ZunaDressupSceneModule::InitSignals() {
  ZunaSceneModuleBase::InitSignals();
  Bind<ZunaDressupCategoryBtnClickSignal>();
  Bind<ZunaDressupItemBtnClickSignal>();
  Bind<CameraFinishSignal>();
  Bind<NeedCameraSignal>();
}

void ZunaDressupSceneModule::CleanSignals() {
  Unbind<ZunaDressupCategoryBtnClickSignal>();
  Unbind<ZunaDressupItemBtnClickSignal>();
  Unbind<CameraFinishSignal>();
  Unbind<NeedCameraSignal>();
  ZunaSceneModuleBase::CleanSignals();
}

void ZunaDressupSceneModule::InitDatas() {
  ZunaSceneModuleBase::InitDatas();
  Bind<ZunaDressupData>();
}

void ZunaDressupSceneModule::CleanDatas() {
  Unbind<ZunaDressupData>();
  ZunaSceneModuleBase::CleanDatas();
}

}  // namespace Game
