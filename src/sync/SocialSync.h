#pragma once

#include <map>
#include <string>

#include "engine/world/Ref.h"

namespace Engine {
class ILogger;
}

namespace Quillo {

class ConnectionHandler;
class ICoroutineFactory;
class IGameDB;
class SocialStateModel;
enum class SocialNetwork : std::int32_t;
struct SocialConnectData;
struct SocialNetworkServerVerificationCompleteSignal;
struct SocialSyncCompletedSignal;

// Links the player's accounts to her record on the game server.
class SocialSync : public Engine::Shared {
 public:
  void ConnectToNetwork(SocialConnectData socialConnectData);
  bool IsConnectedTo(SocialNetwork network) const { return _socialConnectionStatus.at(network); }

  void Wire(Engine::Injector& from) override;
  void SetUp() override;

 private:
  Engine::Ref<SocialStateModel> socialStateModel;
  Engine::Ref<IGameDB> gameDB;
  Engine::Ref<SocialNetworkServerVerificationCompleteSignal> handleSocialServerVerificationSignal;
  Engine::Ref<SocialSyncCompletedSignal> socialSyncCompletedSignal;
  Engine::Ref<Engine::ILogger> logger;
  Engine::Ref<ICoroutineFactory> coroutineFactory_;
  Engine::Ref<ConnectionHandler> _connectionHandler;
  std::map<SocialNetwork, bool> _socialConnectionStatus;
  std::map<SocialNetwork, std::string> fakeIds_;  // for tests against a server; "0" is none
};

}  // namespace Quillo
