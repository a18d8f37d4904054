#include "sync/ModelSyncService.h"

#include "data/db/IGameDB.h"
#include "data/tree/DataElement.h"
#include "engine/device/Device.h"
#include "engine/device/Logger.h"
#include "engine/values/Format.h"
#include "engine/values/Numbers.h"
#include "engine/wiring/Injector.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"
#include "kernel/signals/SyncSignals.h"
#include "kernel/tasks/ICoroutineFactory.h"
#include "kernel/util/RuntimePlatformExtensions.h"
#include "kernel/wiring/VelaSettingsData.h"
#include "sync/ConnectionHandler.h"
#include "sync/ServerTime.h"

namespace Quillo {
namespace {

constexpr const char* Tag = "ModelSync";
constexpr const char* keyMaxProgress = "maxProgress";
constexpr const char* SYNC_TYPE_KEY = "syncType";
constexpr const char* SYNC_LOOP_KEY = "syncLoopLength";
constexpr const char* SYNC_ENABLED_KEY = "syncEnabled";

}  // namespace

void ModelSyncService::Wire(Engine::Injector& from) {
  from.Into(modelSyncCompletedSignal, _gameDB, _serverTime, logger, coroutineFactory_);
}

void ModelSyncService::SetUp() {
  _connectionHandler = Engine::Make<ConnectionHandler>();
  _connectionHandler->Init(_gameDB, coroutineFactory_);
}

bool ModelSyncService::IsUploadScene() {
  return Engine::TheWorld().GetScenes().Active().find("Upload") != std::string::npos;
}

Engine::Ref<Engine::Promise<>> ModelSyncService::TryConnectToServer() {
  if (IsUploadScene()) return GoOnWithoutServer("Running in upload mode - skipping connection with the server...");
  const bool isEditor = RuntimePlatformExtensions::IsEditor(Engine::TheDevice().platform);
  if (isEditor && !VelaSettingsData::Instance().IsConnectionEnabled)
    return GoOnWithoutServer("Editor Connection is disabled in vela settings - will not fetch GLD from the server");
  ReadConfiguration();
  if (syncType == SyncType::Off) return GoOnWithoutServer("The game is played without a server");
  coroutineFactory_->StartCoroutine(WaitForState(SyncLoopState::Connected));
  return promise;
}

Engine::Ref<Engine::Promise<>> ModelSyncService::GoOnWithoutServer(const std::string& reason) {
  logger->Log(Tag, reason);
  promise->Resolve();
  return promise;
}

void ModelSyncService::ReadConfiguration() {
  const DataRef configuration = GameApplication::GetConfiguration("connection");
  const auto has = [&](const char* key) { return configuration->ContainsKey(key); };
  if (has(SYNC_LOOP_KEY)) syncLoopLength = configuration[SYNC_LOOP_KEY].To<float>();
  if (has(SYNC_ENABLED_KEY) && !configuration[SYNC_ENABLED_KEY].To<bool>()) _dataSyncEnabled = false;

  const std::string text = has(SYNC_TYPE_KEY) ? configuration[SYNC_TYPE_KEY].To<std::string>() : "Continuous";
  const auto type = Engine::ParseEnum<SyncType>(text, Engine::Case::Any);
  if (!type)
    logger->LogError(Tag, Engine::Format("Wrong configuraton in connection config file, the {0} key is not of the "
                                         "type SyncType \n Message received:{1}",
                                         SYNC_TYPE_KEY, "there is no \"" + text + "\""));
  syncType = type.value_or(SyncType::OnDemand);
}

Engine::Routine ModelSyncService::WaitForState(SyncLoopState state) {
  logger->Log(Tag, Engine::Format("Waiting for state={0} (current={1})", state, _syncState));
  int counter = 0;
  for (; _syncState != state && static_cast<float>(counter) < syncLoopLength; ++counter) co_await Engine::Seconds(1);
  logger->Log(
      Tag, Engine::Format("ModelSyncService state: {0} Waited for state={1} {2} seconds.", _syncState, state, counter));
  if (_syncState == state) co_return;
  _timedOut = true;
  logger->Log(Tag, "ModelSync - Timing out...");
  promise->Resolve();
  modelSyncCompletedSignal->Dispatch();
}

Engine::Routine ModelSyncService::UploadConfig(Engine::Ref<IConfigData> data, std::string) {
  if (!IsUploadScene() || !RuntimePlatformExtensions::IsEditor(Engine::TheDevice().platform)) {
    logger->LogError(Tag, "Uploading is only allowed from upload scene & in engine editor");
    co_return;
  }
  logger->LogError(Tag, "There is no server connected that could take " + data->GetTableName() + " " + data->GetId());
}

int ModelSyncService::GetMaxProgress() { return Engine::ParseInt(_gameDB->LoadSyncInfo(keyMaxProgress)).value_or(0); }

void ModelSyncService::ReportMaxProgress(int maxProgress) {
  _gameDB->SaveSyncInfo(keyMaxProgress, std::to_string(maxProgress));
}

void ModelSyncService::SyncData() {
  if (syncType != SyncType::OnDemand)
    return logger->LogWarning(
        Tag, Engine::Format("SyncData will only work when syncType is OnDemand, sync type is now {0}", syncType));
  if (!_dataSyncEnabled) return logger->LogWarning(Tag, "DataSync is disabled, will not attempt to sync player state");
  logger->LogWarning(Tag, Engine::Format("Sync Data was called before sync state is ready, listen to the "
                                         "ModelSyncCompletedSignal to know when it is safe to sync data. Current Sync "
                                         "State:{0}",
                                         _syncState));
}

void ModelSyncService::GetServerTime() { logger->Log(Tag, "There is no server connected that could tell the time"); }

}  // namespace Quillo
