/*
 * Adds the game's signals, data, submodules and scene table to those of the framework's start
 * module. The Init methods let the base class go first and the Clean methods let it go last, so
 * what the game adds is laid on top of the base and taken off before it. StartGame relies on the
 * bindings, since it fetches its instances from the same root.
 */
#include "game/shell/GameStartModule.h"

#include "characters/dress/ZunaAssetModule.h"
#include "characters/dress/ZunaAssetSignals.h"
#include "engine/values/Types.h"
#include "framework/audio/IZunaAudioData.h"
#include "framework/device/DeviceSignals.h"
#include "framework/device/SaveImageCommand.h"
#include "framework/modules/ZunaModuleContainer.h"
#include "framework/scenes/Places.h"
#include "game/map/DailyBounsRecordModule.h"
#include "game/map/RequestLocalNotificaitonWithOtherCommand.h"
#include "game/profile/GameCenterRecordModel.h"
#include "game/purse/GoldSignals.h"
#include "game/purse/RewardSignals.h"
#include "game/record/GameRecordStateModel.h"
#include "game/record/NailStateModel.h"
#include "game/shell/GameAudioData.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

void GameStartModule::InitSignals() {
  ZunaStartModule::InitSignals();
  Bind<Brisel::SaveImageSignal>();
  // SaveImageCommandCustom is what runs when the signal bound above is dispatched.
  BindCommand<Brisel::SaveImageSignal, Brisel::SaveImageCommandCustom>();
  BindCommand<Brisel::RequestGeneralLocalNotificationSignal, RequestLocalNotificaitonWithOtherCommand>();
  Bind<GoldBuySignal>();
  Bind<ReleaseGoldLockSignal>();
  Bind<GoldUpdateSignal>();
  Bind<GenerateStarSingal>();
  Bind<GoldMoveFinishSignal>();
  Bind<GoldAddSignal>();
  Bind<DestoryStarSingal>();
}

void GameStartModule::CleanSignals() {
  Unbind<Brisel::SaveImageSignal>();
  Unbind<GoldBuySignal>();
  Unbind<GoldUpdateSignal>();
  Unbind<ReleaseGoldLockSignal>();
  Unbind<GenerateStarSingal>();
  Unbind<GoldMoveFinishSignal>();
  Unbind<GoldAddSignal>();
  Unbind<DestoryStarSingal>();
  ZunaStartModule::CleanSignals();
}

void GameStartModule::InitDatas() {
  ZunaStartModule::InitDatas();
  Bind<NailStateModel>();
  // One binding under two keys: code that asks for the framework's ZunaGlobalData gets the game's
  // own class.
  Brisel::ZunaRoot::Context()->Bind<GameGlobalData, Brisel::ZunaGlobalData>().To<GameGlobalData>();
  Bind<GameRecordStateModel>();
  Bind<GameCenterRecordModel>();
  // Callers ask for the interface and need not know GameAudioData.
  BindType<Brisel::IZunaAudioData, GameAudioData>();
}

void GameStartModule::CleanDatas() {
  Unbind<NailStateModel>();
  // Both keys of the double binding in InitDatas have to go, each by its own call.
  Unbind<GameGlobalData>();
  Unbind<Brisel::ZunaGlobalData>();
  Unbind<GameRecordStateModel>();
  Unbind<Brisel::IZunaAudioData>();
  Unbind<GameCenterRecordModel>();
  ZunaStartModule::CleanDatas();
}

void GameStartModule::InitSubModules() {
  ZunaStartModule::InitSubModules();
  BindSubModule<Brisel::ZunaAssetModule>("");
  BindSubModule<DailyBounsRecordModule>("");
}

void GameStartModule::CleanSubModules() {
  UnbindSubModule<Brisel::ZunaAssetModule>();
  ZunaStartModule::CleanSubModules();
}

// The base class starts first; the record and the signal are fetched from the root after that.
void GameStartModule::StartGame() {
  ZunaStartModule::StartGame();
  Brisel::ZunaRoot::GetInstance<GameCenterRecordModel>();  // read now, not when somebody first adds to it
  Brisel::ZunaRoot::GetInstance<Brisel::ZunaAssetLoadConfigHolderSignal>()->Dispatch("");
}

// Each row of the place table becomes one entry of ID, scene name and module type. The table holds
// the module as a name, which is looked up among the registered types, so the types must be
// registered before this runs.
void GameStartModule::InitSceneModuleDatas() {
  for (const auto& [id, place] : Brisel::Places().Rows())
    AddSceneModuleData({id, place.scene, Engine::AllTypes().Find(place.module)});
}

}  // namespace Game
