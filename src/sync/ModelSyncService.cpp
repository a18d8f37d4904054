#include "sync/ModelSyncService.h"

#include "data/db/IGameDB.h"
#include "data/db/SyncUpdates.h"
#include "data/server/ServerTime.h"
#include "engine/device/Device.h"
#include "engine/device/Logger.h"
#include "engine/values/Format.h"
#include "engine/values/Numbers.h"
#include "engine/wiring/Context.h"
#include "engine/wiring/Injector.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"
#include "kernel/app/IApplicationEvents.h"
#include "kernel/logging/PrivateText.h"
#include "kernel/services/GeneralDialogData.h"
#include "kernel/services/IGeneralDialogService.h"
#include "kernel/signals/SyncSignals.h"
#include "kernel/tasks/ICoroutineFactory.h"
#include "kernel/tree/DataElement.h"
#include "kernel/util/RuntimePlatformExtensions.h"
#include "kernel/wiring/VelaSettingsData.h"
#include "sync/NetworkCheck.h"
#include "sync/PlayerChange.h"
#include "sync/SentRecords.h"
#include "sync/ServerErrorData.h"
#include "sync/SyncAnswer.h"
#include "sync/SyncInfo.h"

namespace Quillo {

using Engine::Format;
using RequestType = ConnectionHandler::RequestType;

namespace {

constexpr const char* Tag = "ModelSync";
constexpr const char* SYNC_TYPE_KEY = "syncType";
constexpr const char* SYNC_LOOP_KEY = "syncLoopLength";
constexpr const char* SYNC_ENABLED_KEY = "syncEnabled";

constexpr const char* UnknownPlayer = "User not foundPlayer not found";
constexpr float UploadInterval = 5, StorePause = 30;  // seconds
constexpr std::size_t MostLogged = 200;

// For the log: the first words of what may hold names and mail addresses.
std::string Begin(const std::string& text) { return PrivateText(text.substr(0, MostLogged)); }

}  // namespace

void ModelSyncService::Wire(Engine::Injector& from) {
  from.Into(modelSyncStartSignal, syncStatesSignal, syncConfigsSignal, syncSharedStateSignal, modelSyncCompletedSignal,
            connectionDisconnectedSignal, networkConnectionChangedSignal, _gameDB, _serverTime, logger,
            coroutineFactory_, _generalDialog);
}

void ModelSyncService::SetUp() {
  _connectionHandler = Engine::Make<ConnectionHandler>();
  _connectionHandler->Init(_gameDB, coroutineFactory_);
  if (_gameDB) {
    const auto sent = Engine::Make<SentRecords>(_gameDB);
    synced_ = Engine::Make<SyncedStore>(_gameDB, sent, logger);
    player_ = Engine::Make<PlayerChange>(_gameDB, sent);
    player_->Compare();
  }
  const auto events = GameApplication::Instance()->ApplicationEvents();
  events->Resumed.Add(this, [this](float) { LeaveHold(); });
  events->Quit.Add(this, [this] {
    if (_loggedIn) synced_->NumberUnsent();
  });
  networkConnectionChangedSignal->Add(this, [this](bool connected) {
    if (!connected) return;
    if (_loggedIn) ++timesNetworkCame_;  // before that it is only the first look at the network
    LeaveHold();
  });
}

// ---- Start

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
  networkCheck_ = Engine::Context::First()->GetInstance<NetworkCheck>();  // from now on it tells of the network
  coroutineFactory_->StartCoroutine(WaitForState(SyncLoopState::Connected));
  coroutineFactory_->StartCoroutine(syncType == SyncType::Continuous ? AsyncLoop() : StartOnDemandMode(false));
  return promise;
}

Engine::Ref<Engine::Promise<>> ModelSyncService::GoOnWithoutServer(const std::string& reason) {
  logger->Log(Tag, reason);
  _serverTime->FollowDevice();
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
    logger->LogError(Tag, Format("Wrong configuraton in connection config file, the {0} key is not of the type "
                                 "SyncType \n Message received:{1}",
                                 SYNC_TYPE_KEY, "there is no \"" + text + "\""));
  syncType = type.value_or(SyncType::OnDemand);
}

Engine::Routine ModelSyncService::WaitForState(SyncLoopState state) {
  logger->Log(Tag, Format("Waiting for state={0} (current={1})", state, _syncState));
  int counter = 0;
  const auto isUnderWay = [this, state] {
    return _syncState != state && _syncState != SyncLoopState::DisconnectedOnHold;  // from there it does not go on
  };
  for (; isUnderWay() && static_cast<float>(counter) < syncLoopLength; ++counter) co_await Engine::Seconds(1);
  logger->Log(Tag, Format("ModelSyncService state: {0} Waited for state={1} {2} seconds.", _syncState, state, counter));
  if (_syncState == state) co_return;
  _timedOut = true;
  logger->Log(Tag, "ModelSync - Timing out...");
  promise->Resolve();
  modelSyncCompletedSignal->Dispatch();
}

// ---- The flow

Engine::Routine ModelSyncService::AsyncLoop() {
  while (true) {
    switch (_syncState) {
      case SyncLoopState::LoggingIn:
        _timedOut = false;
        co_await TryLogin();
        // An answer that came too late, or a player whom the server does not know: it gets a moment of rest.
        if (_syncState == SyncLoopState::LoggingIn) co_await Engine::Seconds(1);
        break;
      case SyncLoopState::GettingSync:
        co_await TryGetPlayerData();
        if (_syncState != SyncLoopState::GettingSync) break;
        _syncState = SyncLoopState::LoggingIn;
        co_await Engine::Seconds(1);
        break;
      case SyncLoopState::Connected:
        co_await WaitWhileInState(UploadInterval, SyncLoopState::Connected);
        if (_syncState == SyncLoopState::Connected) co_await TrySyncData();
        break;
      case SyncLoopState::DisconnectedOnHold:
        co_await WaitWhileInState(1, SyncLoopState::DisconnectedOnHold);
        break;
    }
  }
}

Engine::Routine ModelSyncService::StartOnDemandMode(bool sync) {
  _timedOut = false;
  if (onDemandFlowRuns_) co_return;  // it goes on from the new state
  onDemandFlowRuns_ = true;
  while (!_timedOut && _syncState != SyncLoopState::Connected && _syncState != SyncLoopState::DisconnectedOnHold) {
    if (_syncState == SyncLoopState::GettingSync) {
      co_await TryGetPlayerData();
      continue;
    }
    co_await TryLogin();
    if (_syncState == SyncLoopState::LoggingIn && !_timedOut) co_await Engine::Seconds(1);
  }
  onDemandFlowRuns_ = false;
  if (sync && _syncState == SyncLoopState::Connected) co_await TrySyncData();
}

Engine::Routine ModelSyncService::WaitWhileInState(float seconds, SyncLoopState state) {
  _timedOut = false;
  for (float remaining = seconds; remaining > 0 && _syncState == state; --remaining)
    co_await Engine::Seconds(std::min(remaining, 1.0f));
}

// The loop sees the state by itself.
void ModelSyncService::LogInAgain() {
  _syncState = SyncLoopState::LoggingIn;
  modelSyncStartSignal->Dispatch();
  if (syncType == SyncType::OnDemand) coroutineFactory_->StartCoroutine(StartOnDemandMode(true));
}

void ModelSyncService::LeaveHold() {
  if (syncType != SyncType::Off && _syncState == SyncLoopState::DisconnectedOnHold) LogInAgain();
}

void ModelSyncService::RestartFlow(bool sync) {
  _syncState = SyncLoopState::GettingSync;
  modelSyncStartSignal->Dispatch();
  if (syncType == SyncType::OnDemand) coroutineFactory_->StartCoroutine(StartOnDemandMode(sync));
}

void ModelSyncService::ShowErrorDialog(const std::string& title, const std::string& message,
                                       const std::string& button) {
  GeneralDialogData data{.title = title, .message = message, .hasCloseButton = false};
  const Engine::Ref<ModelSyncService> self(this);
  if (!button.empty())
    data.buttons = {Engine::Make<DialogButtonData>(button, [self] { self->ResumeConnectionAfterHold(); })};
  _generalDialog->Show(data, true, false, false);
}

// ---- Requests

Engine::Routine ModelSyncService::Ask(RequestType type, Handler handle, std::string data, std::string uploadTableName) {
  const Engine::Ref<ModelSyncService> self(this);
  const auto answer = [self, handle](RequestResult result, const std::string& response) {
    (self.Get()->*handle)(result, response);
  };
  const int before = timesNetworkCame_;
  co_await _connectionHandler->SendRequest(type, answer, std::move(data), {}, std::move(uploadTableName));
  if (timesNetworkCame_ != before) LeaveHold();  // the network came back while this was still failing
}

bool ModelSyncService::IsTooLate(const char* warning) {
  if (_timedOut) logger->LogWarning(Tag, warning);
  return _timedOut;
}

// What cannot be read did not come from the server: somebody on the way has answered.
std::optional<SyncAnswer> ModelSyncService::ReadAnswer(RequestResult result, const std::string& response) {
  if (result != RequestResult::Ok) {
    HandleErrorResponse(result, response);
    return std::nullopt;
  }
  std::optional<SyncAnswer> answer = SyncAnswer::Read(response);
  if (!answer) HandleErrorResponse(RequestResult::CantReachServer, response);
  return answer;
}

Engine::Routine ModelSyncService::TryLogin() {
  logger->Log(Tag, "TryLogin");
  _gameDB->SaveSyncInfo(SyncInfo::Token, "");
  co_await Ask(RequestType::Login, &ModelSyncService::HandleLoginResponse);
}

void ModelSyncService::HandleLoginResponse(RequestResult result, const std::string& response) {
  if (IsTooLate("ModelSync - The sync has already completed by its time-out, dropping the login")) return;
  logger->Log(Tag, Format("HandleLoginResponse (result={0})", result));
  const std::optional<SyncAnswer> answer = ReadAnswer(result, response);
  if (!answer) return;
  const auto player = Engine::ParseWhole(answer->playerId.value_or(""));
  if (!player || !answer->token) return HandleErrorResponse(RequestResult::CantReachServer, "");
  logger->Log(Tag, Format("Got playerId:{0}", *player));
  const std::string id = std::to_string(*player);
  if (!player_->Is(id)) return HandleOtherPlayer(id);
  if (!player_->LetIn(id, *answer->token)) return WaitForStore();
  otherPlayer_.clear();
  _syncState = SyncLoopState::GettingSync;
}

// Another player's records must get nothing of this one's, nor take their place here. When the server says so again, it
// does not know this one any more.
void ModelSyncService::HandleOtherPlayer(const std::string& playerId) {
  logger->LogWarning(Tag, "The server takes player " + PlayerChange::PlayerId() + " for " + playerId);
  if (std::exchange(otherPlayer_, playerId) == playerId) GoOnAs(PlayerChange::NewPlayer);
}

Engine::Routine ModelSyncService::TryGetPlayerData() {
  logger->Log(Tag, "TryGetPlayerData");
  co_await Ask(RequestType::GetData, &ModelSyncService::HandleGetdataResponse);
}

void ModelSyncService::HandleGetdataResponse(RequestResult result, const std::string& response) {
  if (IsTooLate("ModelSync - Stopping sync flow due to time out")) return;
  logger->Log(Tag, Format("HandleGetdataResponse (result={0})\nresponse={1}", result, Begin(response)));
  const std::optional<SyncAnswer> answer = ReadAnswer(result, response);
  if (!answer) return;

  if (_editorMode) {
    synced_->TakeSettings(*answer);
    return Hold(_flowDisconnectReason);  // else it would ask again and again
  }
  if (answer->createdDate && !player_->BeganAt(*answer->createdDate)) {
    logger->LogWarning(Tag, "The server has given the number of this player to another one");
    return GoOnAs(PlayerChange::NewPlayer);
  }
  // Whoever has no room for what other devices have changed must not send over it.
  const std::optional<SyncedStore::News> news = synced_->Take(*answer);
  if (!news) return WaitForStore();
  if (answer->lastConfigUpdate) _serverTime->Set(*answer->lastConfigUpdate);
  Tell(*news);

  _loggedIn = true;
  _syncState = SyncLoopState::Connected;
  if (answer->runFullSync) {
    logger->Log(Tag, "ModelSync - Running full sync");
    _gameDB->SetStateDataAsOutdated();
    coroutineFactory_->StartCoroutine(TrySyncData());
  }
  logger->Log(Tag, "Sending event OnModelSyncCompleted");
  _timedOut = false;
  modelSyncCompletedSignal->Dispatch();
  promise->Resolve();
}

void ModelSyncService::Tell(const SyncedStore::News& news) {
  if (!news.configs.empty()) syncConfigsSignal->Dispatch(news.configs);
  if (!news.shared.empty()) syncSharedStateSignal->Dispatch(news.shared);
  if (!news.states.empty()) syncStatesSignal->Dispatch(news.states);
}

Engine::Routine ModelSyncService::TrySyncData() {
  if (synced_->IsUploading()) co_return;
  const std::optional<std::string> body = synced_->BeginUpload();
  if (!body) co_return;
  logger->Log(Tag, "TrySyncData updates:\n" + PrivateText(*body));
  co_await Ask(RequestType::SyncData, &ModelSyncService::HandleSyncStateResponse, *body);
  if (synced_->IsUploading())
    synced_->GiveUpUpload();
  else if (!nextPlayer_.empty())
    SwitchUser();
}

void ModelSyncService::HandleSyncStateResponse(RequestResult result, const std::string& response) {
  if (IsTooLate("ModelSync - Stopping sync flow due to time out")) return;
  const std::optional<SyncAnswer> answer = ReadAnswer(result, response);
  if (!answer) return;
  if (answer->serverTime) _serverTime->Set(*answer->serverTime);
  if (answer->maxProgress) logger->Log(Tag, Format("Got MaxProgress:{0}", *answer->maxProgress));
  Tell(synced_->Arrived(*answer));
}

void ModelSyncService::TakeRecord(const std::string& id, const std::string& json) {
  if (synced_->TakeRecord({id, json})) syncStatesSignal->Dispatch({id});
}

// ---- Failures

void ModelSyncService::HandleErrorResponse(RequestResult result, const std::string& response) {
  if (result == RequestResult::AnotherPlayer) return;  // it says nothing of the connection
  logger->Log(Tag, Format("ModelSync.HandleErrorResponse (result={0})\nresponse: {1}", result, Begin(response)));
  using Reason = FlowDisconnectReason;
  switch (result) {
    case RequestResult::NoInternet:
      Hold(Reason::NoInternet);
      if (networkCheck_) networkCheck_->NoticeLoss();
      break;
    case RequestResult::CantReachServer:
      Hold(Reason::CantReachServer);
      break;
    case RequestResult::UnAuthorized:
      Hold(Reason::ExpiredToken);
      break;
    case RequestResult::InternalServerError:
      Hold(Reason::ServerInternalError);
      break;
    case RequestResult::OkWithErrorInside:
      HandleErrorInside(response);
      break;
    default:
      Hold(_flowDisconnectReason);
  }
  connectionDisconnectedSignal->Dispatch(_flowDisconnectReason);
}

void ModelSyncService::HandleErrorInside(const std::string& response) {
  const ServerErrorData error = ServerErrorData::Read(response);
  logger->Log(Tag, "Handling server error message: " + error.ToString());
  const auto result = static_cast<RequestResult>(error.code);
  if (result == RequestResult::ClientUpdateRequired) return Hold(FlowDisconnectReason::ClientUpdateStarted);
  if (result == RequestResult::UnAuthorized) return Hold(FlowDisconnectReason::ExpiredToken);
  if (result != RequestResult::InternalServerError || error.message != UnknownPlayer)
    return Hold(_flowDisconnectReason);

  logger->Log(Tag, "ModelSync.HandleErrorResponse() - PlayerId not found on server => staring new game");
  GoOnAs(PlayerChange::NewPlayer);
}

void ModelSyncService::Hold(FlowDisconnectReason reason) {
  _flowDisconnectReason = reason;
  _syncState = SyncLoopState::DisconnectedOnHold;
}

// There is no room for what came, or another program holds the store.
void ModelSyncService::WaitForStore() {
  Hold(_flowDisconnectReason);
  coroutineFactory_->StartCoroutine(LeaveHoldLater());
}

Engine::Routine ModelSyncService::LeaveHoldLater() {
  co_await Engine::Seconds(StorePause);
  LeaveHold();
}

// ---- Another player

void ModelSyncService::SwitchUserAndRestartFlow(const std::string& newPlayerId) {
  if (syncType == SyncType::Off) return logger->LogWarning(Tag, "Without a server there is no other player");
  nextPlayer_ = newPlayerId;
  if (_syncState == SyncLoopState::Connected)
    coroutineFactory_->StartCoroutine(TrySyncData());
  else
    LeaveHold();  // once connected, the next upload goes first
}

void ModelSyncService::SwitchUser() {
  const std::string player = std::exchange(nextPlayer_, "");
  if (player == PlayerChange::PlayerId()) return;
  if (!player_->HasUnsent()) return ChangePlayer(player);
  nextPlayer_ = player;  // who played on meanwhile
  coroutineFactory_->StartCoroutine(TrySyncData());
}

void ModelSyncService::ChangePlayer(const std::string& playerId) {
  const std::optional<SyncUpdates> forgotten = player_->ChangeTo(playerId);
  if (!forgotten) return logger->LogError(Tag, "The store keeps the player before");
  _timedOut = false;
  SyncedStore::News news;
  for (const auto& [id, none] : forgotten->playerData) news.states.push_back(id);
  for (const auto& [table, none] : forgotten->listStateData) news.shared.push_back(table);
  Tell(news);
  LogInAgain();
}

void ModelSyncService::GoOnAs(const std::string& playerId) {
  if (!player_->GoOnAs(playerId)) return WaitForStore();
  _timedOut = false;
  LogInAgain();
}

// ---- For others

int ModelSyncService::GetMaxProgress() { return synced_->MaxProgress(); }
void ModelSyncService::ReportMaxProgress(int maxProgress) { synced_->SetMaxProgress(maxProgress); }

void ModelSyncService::SyncData() {
  if (syncType != SyncType::OnDemand)
    return logger->LogWarning(
        Tag, Format("SyncData will only work when syncType is OnDemand, sync type is now {0}", syncType));
  if (!_dataSyncEnabled) return logger->LogWarning(Tag, "DataSync is disabled, will not attempt to sync player state");
  _timedOut = false;
  if (_syncState == SyncLoopState::Connected) {
    coroutineFactory_->StartCoroutine(TrySyncData());
  } else if (!_loggedIn) {
    _syncState = SyncLoopState::LoggingIn;
    coroutineFactory_->StartCoroutine(StartOnDemandMode(true));
  } else {
    logger->LogWarning(Tag, Format("Sync Data was called before sync state is ready, listen to the "
                                   "ModelSyncCompletedSignal to know when it is safe to sync data. Current Sync "
                                   "State:{0}",
                                   _syncState));
  }
}

void ModelSyncService::GetServerTime() {
  if (syncType == SyncType::Off) return logger->Log(Tag, "There is no server connected that could tell the time");
  coroutineFactory_->StartCoroutine(Ask(RequestType::GetServerTime, &ModelSyncService::HandleServerTimeResponse));
}

void ModelSyncService::HandleServerTimeResponse(RequestResult result, const std::string& response) {
  const std::optional<SyncAnswer> answer = ReadAnswer(result, response);
  if (answer && answer->serverTime) _serverTime->Set(*answer->serverTime);
}

Engine::Routine ModelSyncService::TryGetVersion() {
  logger->Log(Tag, "TryGetVersion");
  _gameDB->SaveSyncInfo(SyncInfo::Token, "");
  co_await Ask(RequestType::GetVersion, &ModelSyncService::HandleGetVersionResponse);
}

void ModelSyncService::HandleGetVersionResponse(RequestResult result, const std::string& response) {
  logger->Log(Tag, Format("HandleGetVersionResponse (result={0})", result));
  if (result != RequestResult::Ok) return HandleErrorResponse(result, response);
  logger->Log(Tag, "HandleGetVersionResponse - no update required");
}

Engine::Routine ModelSyncService::UploadConfig(Engine::Ref<IConfigData> data, std::string json) {
  if (!IsUploadScene() || !RuntimePlatformExtensions::IsEditor(Engine::TheDevice().platform)) {
    logger->LogError(Tag, "Uploading is only allowed from upload scene & in engine editor");
    co_return;
  }
  const std::string named = data->GetServerTableName();
  co_await Ask(RequestType::UploadConfig, &ModelSyncService::HandleUploadConfigRepsonse,
               ConfigUploadText(json, data->GetId(), data->IsBlob()),
               named.empty() ? AdjustTableToServerTableName(data->GetTableName()) : named);
}

void ModelSyncService::HandleUploadConfigRepsonse(RequestResult result, const std::string& response) {
  if (result == RequestResult::Ok)
    return logger->Log(
        Tag, Format("HandleUploadConfigRepsonse (result={0})\nresponse={1}", result, response.substr(0, MostLogged)));
  logger->LogError(Tag, Format("Error response: {0} response: {1}", result, response));
  HandleErrorResponse(result, response);
}

}  // namespace Quillo
