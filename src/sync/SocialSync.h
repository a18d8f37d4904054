#pragma once

#include <map>

#include "engine/routine/Routine.h"
#include "sync/ISocialSync.h"
#include "sync/RequestResult.h"
#include "sync/SocialConnectData.h"

namespace Engine {
class ILogger;
}

namespace Quillo {

class ConnectionHandler;
class GeneralParameterConfigModel;
class ICoroutineFactory;
class IGameDB;
class ModelSyncService;
class RelationshipScoreStateModel;
class SocialStateModel;
struct RelationshipsScoresUpdateSignal;
struct ModelSyncCompletedSignal;
struct SocialNetworkServerVerificationCompleteSignal;
struct SocialSyncCompletedSignal;
struct SocialSyncStartedSignal;
struct SyncSharedStateSignal;

// Links accounts to the player's record on the game server. An account that belongs to another record brings that
// one here. It also asks for friends and their scores.
class SocialSync : public Engine::Shared, public ISocialSync {
 public:
  void ConnectToNetwork(SocialConnectData socialConnectData);
  bool IsConnectedTo(SocialNetwork network) const;
  void SwitchUser(const std::string& playerId);

  void RefreshRelationsScores(const std::string& levelConfigId) override;
  void RefreshRelationships() override;

  void Wire(Engine::Injector& from) override;
  void SetUp() override;

 private:
  Engine::Routine ConnectToNetworkCoro(SocialConnectData socialConnectData);
  void HandleConnectToNetworkResponse(const SocialConnectData& account, RequestResult result,
                                      const std::string& response);
  Engine::Routine TellAccounts();
  void HandleOwner(RequestResult result, const std::string& response);
  void HandleGetRelationshipsScoresResponse(const std::string& levelConfigId, RequestResult result,
                                            const std::string& response);
  bool HasAccount() const;
  bool IsRefreshDue(const std::string& levelConfigId) const;

  Engine::Ref<SocialStateModel> socialStateModel;
  Engine::Ref<IGameDB> gameDB;
  Engine::Ref<ModelSyncService> modelSyncService;
  Engine::Ref<SocialNetworkServerVerificationCompleteSignal> handleSocialServerVerificationSignal;
  Engine::Ref<ModelSyncCompletedSignal> modelSyncCompletedSignal;
  Engine::Ref<SocialSyncStartedSignal> socialSyncStartedSignal;
  Engine::Ref<SocialSyncCompletedSignal> socialSyncCompletedSignal;
  Engine::Ref<RelationshipScoreStateModel> relationshipScoreStateModel;
  Engine::Ref<GeneralParameterConfigModel> generalParameterConfigModel;
  Engine::Ref<RelationshipsScoresUpdateSignal> relationshipsScoresUpdateSignal;
  Engine::Ref<SyncSharedStateSignal> syncSharedStateSignal;
  Engine::Ref<Engine::ILogger> logger;
  Engine::Ref<ICoroutineFactory> coroutineFactory_;
  Engine::Ref<ConnectionHandler> _connectionHandler;
  std::map<SocialNetwork, bool> _socialConnectionStatus;
  std::map<SocialNetwork, std::string> fakeIds_;  // for tests against a server; "0" is none
};

}  // namespace Quillo
