#pragma once

#include "engine/routine/Routine.h"
#include "engine/wiring/Promise.h"
#include "sync/ISyncService.h"
#include "sync/SyncLoopState.h"

namespace Engine {
class ILogger;
}

namespace Quillo {

class ConnectionHandler;
class ICoroutineFactory;
class IGameDB;
class ServerTime;
struct IConfigData;
struct ModelSyncCompletedSignal;

// Keeps the local store in step with the game server. The game can be played without one: the start waits for the
// server only when the configuration "connection" switches it on, and not for long.
class ModelSyncService : public Engine::Shared, public ISyncService {
 public:
  // Resolved when the connection stands, or when the game goes on without it.
  Engine::Ref<Engine::Promise<>> TryConnectToServer();

  // Ends when the state is reached. When that takes too long, whoever waits for the server goes on.
  Engine::Routine WaitForState(SyncLoopState state);
  bool IsTimeOut() const { return _timedOut; }

  // Sends one row of settings to the server, as the editor's upload scene asks.
  Engine::Routine UploadConfig(Engine::Ref<IConfigData> data, std::string json);

  int GetMaxProgress() override;
  void ReportMaxProgress(int maxProgress) override;
  void SyncData() override;
  void GetServerTime() override;

  void Wire(Engine::Injector& from) override;
  void SetUp() override;

 private:
  static bool IsUploadScene();
  Engine::Ref<Engine::Promise<>> GoOnWithoutServer(const std::string& reason);
  void ReadConfiguration();

  Engine::Ref<ModelSyncCompletedSignal> modelSyncCompletedSignal;
  Engine::Ref<IGameDB> _gameDB;
  Engine::Ref<ServerTime> _serverTime;  // with the connection comes the clock, which runs from the start
  Engine::Ref<Engine::ILogger> logger;
  Engine::Ref<ICoroutineFactory> coroutineFactory_;
  Engine::Ref<ConnectionHandler> _connectionHandler;
  Engine::Ref<Engine::Promise<>> promise = Engine::Make<Engine::Promise<>>();
  SyncLoopState _syncState = SyncLoopState::LoggingIn;
  SyncType syncType = SyncType::Continuous;
  float syncLoopLength = 5;  // seconds
  bool _dataSyncEnabled = true;
  bool _timedOut = false;
};

}  // namespace Quillo
