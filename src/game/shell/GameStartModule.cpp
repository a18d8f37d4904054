#include "game/shell/GameStartModule.h"

#include "activities/salon/hair/HairsalonSceneModule.h"
#include "activities/salon/makeup/GameMakeupSceneModules.h"
#include "activities/salon/nail/NailSceneModule.h"
#include "activities/salon/nail/NailStateModel.h"
#include "activities/salon/spa/ZunaSpaSceneModule.h"
#include "activities/show/GameContestSceneModule.h"
#include "activities/show/RewardSignals.h"
#include "activities/show/cover/ZunaCoverShootModule.h"
#include "characters/dress/ZunaAssetModule.h"
#include "characters/dress/ZunaAssetSignals.h"
#include "framework/audio/IZunaAudioData.h"
#include "framework/device/DeviceSignals.h"
#include "framework/device/SaveImageCommand.h"
#include "framework/modules/ZunaModuleContainer.h"
#include "game/dressup/ZunaDressupSceneModule.h"
#include "game/map/DailyBounsRecordModule.h"
#include "game/map/RequestLocalNotificaitonWithOtherCommand.h"
#include "game/map/ZunaMapModule.h"
#include "game/profile/GameCenterRecordModel.h"
#include "game/purse/GoldSignals.h"
#include "game/record/GameRecordStateModel.h"
#include "game/shell/GameAudioData.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::ZunaSceneID;

void GameStartModule::InitSignals() {
  ZunaStartModule::InitSignals();
  Bind<Brisel::SaveImageSignal>();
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
  Brisel::ZunaRoot::Context()->Bind<GameGlobalData, Brisel::ZunaGlobalData>().To<GameGlobalData>();
  Bind<GameRecordStateModel>();
  Bind<GameCenterRecordModel>();
  BindType<Brisel::IZunaAudioData, GameAudioData>();
}

void GameStartModule::CleanDatas() {
  Unbind<NailStateModel>();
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

void GameStartModule::StartGame() {
  ZunaStartModule::StartGame();
  Brisel::ZunaRoot::GetInstance<Brisel::ZunaAssetLoadConfigHolderSignal>()->Dispatch("");
}

void GameStartModule::InitSceneModuleDatas() {
  // The game opens with the first one. A scene that has a module names it here: {..., &Engine::TypeOf<SpaModule>()}.
  static const Brisel::ZunaSceneModuleData Rows[] = {
      {ZunaSceneID::CoverPage, "CoverPage"},
      {ZunaSceneID::Map, "Map", &Engine::TypeOf<ZunaMapModule>()},
      {ZunaSceneID::MakeupFace, "MakeupFace", &Engine::TypeOf<GameMakeupFaceSceneModule>()},
      {ZunaSceneID::MakeupEyes, "MakeupEyes", &Engine::TypeOf<GameMakeupEyesSceneModule>()},
      {ZunaSceneID::NailSalon, "NailSalon", &Engine::TypeOf<Brisel::NailSceneModule>()},
      {ZunaSceneID::Spa, "Spa", &Engine::TypeOf<ZunaSpaSceneModule>()},
      {ZunaSceneID::Hairsalon, "HairSalon", &Engine::TypeOf<HairsalonSceneModule>()},
      {ZunaSceneID::DressupEclaires, "DressupAccessories", &Engine::TypeOf<ZunaDressupSceneModule>()},
      {ZunaSceneID::DressupRMoney, "DressupDesigner", &Engine::TypeOf<ZunaDressupSceneModule>()},
      {ZunaSceneID::DressupPopShop, "DressupHiphop", &Engine::TypeOf<ZunaDressupSceneModule>()},
      {ZunaSceneID::DressupClubCraze, "DressupNightclub", &Engine::TypeOf<ZunaDressupSceneModule>()},
      {ZunaSceneID::DressupSunSports, "DressupSportive", &Engine::TypeOf<ZunaDressupSceneModule>()},
      {ZunaSceneID::CoverShoot, "CoverShoot", &Engine::TypeOf<ZunaCoverShootModule>()},
      {ZunaSceneID::Contest, "Contest", &Engine::TypeOf<GameContestSceneModule>()},
  };
  for (const auto& row : Rows) AddSceneModuleData(row);
}

}  // namespace Game
