#pragma once

#include <functional>
#include <optional>

#include "data/server/ISyncService.h"
#include "engine/wiring/Promise.h"
#include "kernel/signals/FlowDisconnectReason.h"
#include "sync/ConnectionHandler.h"
#include "sync/SyncLoopState.h"
#include "sync/SyncedStore.h"

namespace Engine {
class ILogger;
}

namespace Quillo {

class ICoroutineFactory;
class IGameDB;
class IGeneralDialogService;
class NetworkCheck;
class PlayerChange;
class ServerTime;
struct ConnectionDisconnectedSignal;
struct IConfigData;
struct ModelSyncCompletedSignal;
struct ModelSyncStartSignal;
struct NetworkConnectionChangedSignal;
struct SyncAnswer;
struct SyncConfigsSignal;
struct SyncSharedStateSignal;
struct SyncStatesSignal;

// Keeps the local store in step with the game server: logs the player in, takes over what other devices have changed,
// and sends what changed here. The game can be played without all that; nothing ever waits for the server but the
// start, and that not for long.
class ModelSyncService : public Engine::Shared, public ISyncService {
 public:
  void Init(bool editorMode) { _editorMode = editorMode; }  // an editor takes over settings, and nothing of a player

  // Resolved when the connection stands, or when the game goes on without it.
  Engine::Ref<Engine::Promise<>> TryConnectToServer();

  // Ends when the state is reached. When that takes too long, whoever waits for the server goes on.
  Engine::Routine WaitForState(SyncLoopState state);
  bool IsTimeOut() const { return _timedOut; }
  bool IsOff() const { return syncType == SyncType::Off; }

  // What a request's failure means for the connection. Other services hand theirs over, too.
  void HandleErrorResponse(RequestResult result, const std::string& response);

  // Another player goes on here. What the one before has changed is sent first; until that has arrived, that one stays.
  void SwitchUserAndRestartFlow(const std::string& newPlayerId);

  // The server knows whoever plays here by another number: all that is here comes along.
  void GoOnAs(const std::string& playerId);

  // A record that came with the answer to another service.
  void TakeRecord(const std::string& id, const std::string& json);

  void RestartFlow(bool sync);  // downloads again
  void RestartFlowAfterUserSwitch() { LogInAgain(); }
  void RestartFlowAfterBackground() { LogInAgain(); }
  void ResumeConnectionAfterHold() { LogInAgain(); }
  void ShowErrorDialog(const std::string& title, const std::string& message, const std::string& button);

  Engine::Routine TryGetVersion();

  // Sends one row of settings to the server, as the editor's upload scene asks.
  Engine::Routine UploadConfig(Engine::Ref<IConfigData> data, std::string json);

  int GetMaxProgress() override;
  void ReportMaxProgress(int maxProgress) override;
  void SyncData() override;
  void GetServerTime() override;

  void Wire(Engine::Injector& from) override;
  void SetUp() override;

 private:
  using Handler = void (ModelSyncService::*)(RequestResult result, const std::string& response);

  static bool IsUploadScene();
  Engine::Ref<Engine::Promise<>> GoOnWithoutServer(const std::string& reason);
  void ReadConfiguration();

  // The flow.
  Engine::Routine AsyncLoop();
  Engine::Routine StartOnDemandMode(bool sync);
  Engine::Routine WaitWhileInState(float seconds, SyncLoopState state);
  void LogInAgain();
  void LeaveHold();
  Engine::Routine TryLogin();
  Engine::Routine TryGetPlayerData();
  Engine::Routine TrySyncData();

  Engine::Routine Ask(ConnectionHandler::RequestType type, Handler handle, std::string data = "",
                      std::string uploadTableName = "");
  std::optional<SyncAnswer> ReadAnswer(RequestResult result, const std::string& response);
  void HandleLoginResponse(RequestResult result, const std::string& response);
  void HandleOtherPlayer(const std::string& playerId);
  void HandleGetdataResponse(RequestResult result, const std::string& response);
  void HandleSyncStateResponse(RequestResult result, const std::string& response);
  void HandleServerTimeResponse(RequestResult result, const std::string& response);
  void HandleGetVersionResponse(RequestResult result, const std::string& response);
  void HandleUploadConfigRepsonse(RequestResult result, const std::string& response);
  void HandleErrorInside(const std::string& response);
  void Hold(FlowDisconnectReason reason);
  void WaitForStore();
  Engine::Routine LeaveHoldLater();
  bool IsTooLate(const char* warning);

  void Tell(const SyncedStore::News& news);

  void SwitchUser();
  void ChangePlayer(const std::string& playerId);

  Engine::Ref<ModelSyncStartSignal> modelSyncStartSignal;
  Engine::Ref<SyncStatesSignal> syncStatesSignal;
  Engine::Ref<SyncConfigsSignal> syncConfigsSignal;
  Engine::Ref<SyncSharedStateSignal> syncSharedStateSignal;
  Engine::Ref<ModelSyncCompletedSignal> modelSyncCompletedSignal;
  Engine::Ref<ConnectionDisconnectedSignal> connectionDisconnectedSignal;
  Engine::Ref<NetworkConnectionChangedSignal> networkConnectionChangedSignal;
  Engine::Ref<IGameDB> _gameDB;
  Engine::Ref<ServerTime> _serverTime;
  Engine::Ref<Engine::ILogger> logger;
  Engine::Ref<ICoroutineFactory> coroutineFactory_;
  Engine::Ref<IGeneralDialogService> _generalDialog;

  Engine::Ref<ConnectionHandler> _connectionHandler;
  Engine::Ref<SyncedStore> synced_;
  Engine::Ref<PlayerChange> player_;
  Engine::Ref<NetworkCheck> networkCheck_;  // once there is a server to connect to
  Engine::Ref<Engine::Promise<>> promise = Engine::Make<Engine::Promise<>>();
  SyncLoopState _syncState = SyncLoopState::LoggingIn;
  FlowDisconnectReason _flowDisconnectReason = FlowDisconnectReason::Undefined;
  SyncType syncType = SyncType::Off;  // until the game has asked for the connection
  float syncLoopLength = 5;           // seconds
  bool _dataSyncEnabled = true;
  bool _editorMode = false;
  bool _loggedIn = false;
  bool _timedOut = false;
  bool onDemandFlowRuns_ = false;
  int timesNetworkCame_ = 0;
  std::string nextPlayer_;   // who waits until the changes of the one before have arrived
  std::string otherPlayer_;  // whom the last login has named instead
};

}  // namespace Quillo
