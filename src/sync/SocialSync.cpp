#include "sync/SocialSync.h"

#include <algorithm>
#include <set>

#include "data/db/IGameDB.h"
#include "data/models/GeneralParameterConfigModel.h"
#include "data/models/RelationshipScoreStateModel.h"
#include "data/models/SocialStateModel.h"
#include "engine/device/Logger.h"
#include "engine/device/Preferences.h"
#include "engine/values/Format.h"
#include "engine/values/Numbers.h"
#include "engine/wiring/Injector.h"
#include "kernel/app/GameApplication.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/logging/PrivateText.h"
#include "kernel/signals/SocialSignals.h"
#include "kernel/signals/SyncSignals.h"
#include "kernel/tasks/ICoroutineFactory.h"
#include "kernel/tree/DataElement.h"
#include "kernel/wiring/VelaSettingsData.h"
#include "sync/ConnectionHandler.h"
#include "sync/ModelSyncService.h"
#include "sync/PlayerChange.h"
#include "sync/SocialSyncSignals.h"
#include "sync/SyncAnswer.h"

namespace Quillo {
namespace {

constexpr const char* Tag = "SocialSync";
constexpr const char* RELATIONS_SCORES_KEY_PREFIX = "rslt_";
constexpr const char* RELATIONS_SCORES_REQUEST_INTERVAL = "RelationsScoreRequestInterval";
constexpr std::size_t MostLogged = 200;

// Units of 100 ns since 1601.
std::int64_t FileTimeNow() { return (Engine::DateTime::UtcNow() - Engine::DateTime(1601, 1, 1)).Ticks(); }

struct FakeIdKey {
  SocialNetwork network;
  const char* key;  // in the configuration "connection"
};
constexpr FakeIdKey FakeIdKeys[] = {{SocialNetwork::Facebook, "fakeSFacebookId"},
                                    {SocialNetwork::GameCenter, "fakeGameCenterId"},
                                    {SocialNetwork::PlayServices, "fakePlayServicesId"}};

}  // namespace

void SocialSync::Wire(Engine::Injector& from) {
  from.Into(socialStateModel, gameDB, modelSyncService, handleSocialServerVerificationSignal, modelSyncCompletedSignal,
            socialSyncStartedSignal, socialSyncCompletedSignal, relationshipScoreStateModel,
            generalParameterConfigModel, relationshipsScoresUpdateSignal, syncSharedStateSignal, logger,
            coroutineFactory_);
}

void SocialSync::SetUp() {
  logger->Log(Tag, "SocialSync.Init");
  _connectionHandler = Engine::Make<ConnectionHandler>();
  _connectionHandler->Init(gameDB, coroutineFactory_);
  CoreLogger::RegisterModule(Tag);

  const DataRef configuration = GameApplication::GetConfiguration("connection");
  for (const auto& [network, key] : FakeIdKeys) {
    _socialConnectionStatus[network] = !socialStateModel->GetNetworkUserId(network).empty();
    fakeIds_[network] = configuration->ContainsKey(key) ? configuration[key].To<std::string>() : "0";
  }
  modelSyncCompletedSignal->Add(this, [this] {
    if (!modelSyncService->IsTimeOut()) coroutineFactory_->StartCoroutine(TellAccounts());
  });
}

void SocialSync::ConnectToNetwork(SocialConnectData data) {
  const auto fake = fakeIds_.find(data.network);
  const bool isFake = fake != fakeIds_.end() && fake->second != "0";
  if (isFake) data.userId = fake->second;
  logger->Log(Tag, Engine::Format("SocialSync.ConnectToNetwork: network={0} userId={1} overridden={2}", data.network,
                                  PrivateText(data.userId), isFake));

  coroutineFactory_->StartCoroutine(ConnectToNetworkCoro(std::move(data)));
}

bool SocialSync::IsConnectedTo(SocialNetwork network) const {
  const auto status = _socialConnectionStatus.find(network);
  return status != _socialConnectionStatus.end() && status->second;
}

Engine::Routine SocialSync::ConnectToNetworkCoro(SocialConnectData account) {
  const std::string known = socialStateModel->GetNetworkUserId(account.network);
  if (known == account.userId) {
    logger->Log(Tag, Engine::Format("ConnectToNetwork - connected to {0}", account.network));
    _socialConnectionStatus[account.network] = true;
    if (account.initiatedByUser) handleSocialServerVerificationSignal->Dispatch(account.network);
    socialSyncCompletedSignal->Dispatch();
    co_return;
  }
  if (modelSyncService->IsOff()) {
    logger->LogWarning(Tag, "There is no server connected that could link the account");
    co_return;
  }
  logger->Log(Tag, Engine::Format("ConnectToNetworkCoro - attempting to set user id of {0} to {1}", account.network,
                                  PrivateText(account.userId)));
  logger->Log(Tag, "ConnectToNetworkCoro - waiting for ModelSync to connect");
  co_await modelSyncService->WaitForState(SyncLoopState::Connected);
  logger->Log(Tag, "ConnectToNetworkCoro - sending request");
  account.firstTimeConnect = known.empty();
  logger->Log(
      Tag, Engine::Format("firstTimeConnect= {0} previousUserId=[{1}]", account.firstTimeConnect, PrivateText(known)));
  socialSyncStartedSignal->Dispatch();
  const Engine::Ref<SocialSync> self(this);
  const auto answer = [self, account](RequestResult result, const std::string& response) {
    self->HandleConnectToNetworkResponse(account, result, response);
  };
  co_await _connectionHandler->SendRequest(ConnectionHandler::RequestType::ConnectToSocialNetwork, answer, "", account);
}

void SocialSync::HandleConnectToNetworkResponse(const SocialConnectData& account, RequestResult result,
                                                const std::string& response) {
  logger->Log(
      Tag, Engine::Format("HandleConnectToNetworkResponse (result={0})\nresponse={1}", result, PrivateText(response)));
  if (result != RequestResult::Ok) return modelSyncService->HandleErrorResponse(result, response);
  const std::optional<SyncAnswer> answer = SyncAnswer::Read(response);
  if (!answer || !answer->playerId)
    return modelSyncService->HandleErrorResponse(RequestResult::CantReachServer, response);

  const std::string received = *answer->playerId, stored = PlayerChange::PlayerId();
  const bool isHers = received == stored || received == "0";  // another player's comes with the switch
  if (isHers && answer->socialState.value_or("{}") != "{}") {
    logger->Log(Tag, "Got social update");
    modelSyncService->TakeRecord("socialState", *answer->socialState);
  }
  if (received == "0") {
    logger->Log(Tag, "HandleConnectToNetworkResponse - got 0, no action is required");
  } else if (received != stored) {
    logger->Log(Tag, Engine::Format("HandleConnectToNetworkResponse - got new user id from server: {0}, switching to "
                                    "it from {1}",
                                    received, stored));
    // Before there was an account, nobody else can have played here: the progress goes with the player.
    return HasAccount() ? SwitchUser(received) : modelSyncService->GoOnAs(received);
  } else {
    logger->Log(Tag,
                "HandleConnectToNetworkResponse - got same user id, first time connected to this network => "
                "saving new network user id in state.");
    socialStateModel->SetNetworkUserId(account.network, account.userId);
    _socialConnectionStatus[account.network] = true;
  }
  socialSyncCompletedSignal->Dispatch();
}

// A server that has lost its players, or was put back to an older copy of them, does not know the player's accounts any
// more. So it is told each time; her devices find each other again by them.
Engine::Routine SocialSync::TellAccounts() {
  const Engine::Ref<SocialSync> self(this);
  const auto answer = [self](RequestResult result, const std::string& response) {
    self->HandleOwner(result, response);
  };
  for (const FakeIdKey& each : FakeIdKeys)
    if (const std::string id = socialStateModel->GetNetworkUserId(each.network); !id.empty())
      co_await _connectionHandler->SendRequest(ConnectionHandler::RequestType::ConnectToSocialNetwork, answer, "",
                                               {.network = each.network, .userId = id, .firstTimeConnect = true});
}

// Among several players of hers all devices take the one whom the server has known for longest.
void SocialSync::HandleOwner(RequestResult result, const std::string& response) {
  const std::optional<SyncAnswer> answer = result == RequestResult::Ok ? SyncAnswer::Read(response) : std::nullopt;
  if (!answer) return;
  const std::int64_t owner = Engine::ParseWhole(answer->playerId.value_or("")).value_or(0);
  if (owner <= 0 || owner >= Engine::ParseWhole(PlayerChange::PlayerId()).value_or(0)) return;
  logger->Log(Tag, Engine::Format("The account's player is {0}, and goes on here", owner));
  modelSyncService->GoOnAs(std::to_string(owner));
}

bool SocialSync::HasAccount() const {
  return std::ranges::any_of(
      FakeIdKeys, [this](const FakeIdKey& each) { return !socialStateModel->GetNetworkUserId(each.network).empty(); });
}

void SocialSync::SwitchUser(const std::string& playerId) {
  logger->Log(Tag,
              playerId == "0" ? "SwitchUser - staring new game" : "SwitchUser - switching to playerId " + playerId);
  modelSyncService->SwitchUserAndRestartFlow(playerId);
}

// ---- Friends

void SocialSync::RefreshRelationships() {
  coroutineFactory_->StartCoroutine(_connectionHandler->SendRequest(
      ConnectionHandler::RequestType::RefreshRelationships, [](RequestResult, const std::string&) {}));
}

bool SocialSync::IsRefreshDue(const std::string& levelConfigId) const {
  const std::int64_t last =
      Engine::ParseWhole(Engine::Preferences::GetText(RELATIONS_SCORES_KEY_PREFIX + levelConfigId, "0")).value_or(0);
  const float hours = generalParameterConfigModel->GetFloat(RELATIONS_SCORES_REQUEST_INTERVAL, 1);
  const bool due = FileTimeNow() > last + Engine::TimeSpan::FromHours(hours).Ticks();
  if (due) logger->Log(Tag, "SocialSync.RefreshRelationsScores - Relations score request interval time passed");
  const bool unknown = !relationshipScoreStateModel->GetScores(levelConfigId);
  if (unknown) logger->Log(Tag, "SocialSync.RefreshRelationsScores - No scores found for level");
  return due || unknown;
}

void SocialSync::RefreshRelationsScores(const std::string& levelConfigId) {
  if (!Engine::ParseInt(levelConfigId))
    logger->LogError(Tag,
                     "SocialSync.RefreshRelationsScores - cannot get score for a non-numeric level config id. "
                     "levelConfigId=" +
                         levelConfigId);
  const bool due = IsRefreshDue(levelConfigId);
  if (!VelaSettingsData::Instance().SocialScoreRefreshCoolDownEnabled)
    logger->Log(Tag, "SocialSync.RefreshRelationsScores - Cooldown is disabled");
  else if (!due)
    return logger->Log(Tag, "SocialSync.RefreshRelationsScores - Skipping scores refresh...");
  logger->Log(Tag, "SocialSync.RefreshRelationsScores - Attempting to refresh friends scores");
  const Engine::Ref<SocialSync> self(this);
  const auto answer = [self, levelConfigId](RequestResult result, const std::string& response) {
    self->HandleGetRelationshipsScoresResponse(levelConfigId, result, response);
  };
  coroutineFactory_->StartCoroutine(
      _connectionHandler->SendRequest(ConnectionHandler::RequestType::GetRelationshipsScores, answer, levelConfigId));
}

void SocialSync::HandleGetRelationshipsScoresResponse(const std::string& levelConfigId, RequestResult result,
                                                      const std::string& response) {
  Engine::Preferences::SetText(RELATIONS_SCORES_KEY_PREFIX + levelConfigId, std::to_string(FileTimeNow()));
  Engine::Preferences::Save();
  if (result != RequestResult::Ok) return logger->Log(Tag, "error getting relationships scores");
  logger->Log(Tag, Engine::Format("HandleGetRelationshipsScoresResponse (result={0})\nresponse={1}", result,
                                  PrivateText(response.substr(0, MostLogged))));
  const std::optional<std::vector<SyncRow>> rows = ReadRows(response);
  if (!rows) return logger->LogWarning(Tag, "relationships scores response bad format A");
  if (rows->empty()) return;
  const std::string table = RelationshipScoreStateModel::GetTableName();
  std::set<std::string> ids;
  for (const SyncRow& row : *rows) {
    logger->Log(Tag, Engine::Format("Saving sharedItem: table={0} id={1} data={2}", table, row.id,
                                    PrivateText(row.json.substr(0, MostLogged))));
    gameDB->SaveSharedState(table, row.id, row.json);
    ids.insert(row.id);
  }
  syncSharedStateSignal->Dispatch({table});
  relationshipsScoresUpdateSignal->Dispatch(ids);
}

}  // namespace Quillo
