#include "sync/TeamSyncConnectionHandler.h"

#include "data/models/SocialStateModel.h"
#include "data/models/TeamStateModel.h"
#include "engine/wiring/Injector.h"
#include "sync/RequestAddress.h"

namespace Quillo {

void TeamSyncConnectionHandler::Wire(Engine::Injector& from) {
  ConnectionHandler::Wire(from);
  from.Into(teamStateModel);
}

RequestAddress TeamSyncConnectionHandler::Introduced(RequestAddress address) const {
  return address.PrivateForm("playerName", socialStateModel->GetPlayerName())
      .PrivateForm("playerImage", socialStateModel->GetProfileImage().value);
}

ConnectionHandler::Attempt TeamSyncConnectionHandler::SendAddTeamRequest(const TeamInfo& teamInfo) {
  return Send(Introduced(RequestAddress("teams")), {"AddTeamRequest", Engine::ToJson(teamInfo), ""});
}

ConnectionHandler::Attempt TeamSyncConnectionHandler::SendJoinTeamRequest(const TeamData& teamData) {
  return Send(Introduced(RequestAddress("teams", teamData.id, "players")), {"JoinTeamRequest", EmptyBody, ""});
}

ConnectionHandler::Attempt TeamSyncConnectionHandler::SendGetTeamsByNameRequest(const std::string& namePrefix) {
  return Send(RequestAddress("teams").Form("query", namePrefix), {"GetTeamsByNameRequest"});
}

ConnectionHandler::Attempt TeamSyncConnectionHandler::SendGetTopTeamsRequest(bool calcRankChanges) {
  return Send(RequestAddress("teams", "leaderboard").Plain("rankChange", calcRankChanges ? "True" : "False"),
              {"GetTopTeamsRequest"});
}

ConnectionHandler::Attempt TeamSyncConnectionHandler::SendGetTopPlayersRequest(const TeamData& teamData) {
  return Send(RequestAddress("teams", teamData.id, "leaderboard"), {"GetTopPlayersRequest"});
}

ConnectionHandler::Attempt TeamSyncConnectionHandler::SendGetTopRequest(const TeamData& teamData) {
  return Send(RequestAddress("teams", teamData.id, "top").Plain("country", teamData.teamInfo->countryId),
              {"GetTopRequest"});
}

ConnectionHandler::Attempt TeamSyncConnectionHandler::SendGetTeamRequest(const TeamData& teamData) {
  return Send(RequestAddress("teams", teamData.id), {"GetTeamRequest"});
}

ConnectionHandler::Attempt TeamSyncConnectionHandler::SendUpdateScoreRequest(std::int32_t score) {
  return Send(RequestAddress("teams", teamStateModel->GetTeamId(), "score").Plain("score", std::to_string(score)),
              {"UpdateScoreRequest", EmptyBody, ""});
}

ConnectionHandler::Attempt TeamSyncConnectionHandler::SendOnce(TeamRequestType type, std::int32_t score,
                                                               const TeamData& teamData, const std::string& name,
                                                               bool flag) {
  switch (type) {
    case TeamRequestType::AddTeam:
      return SendAddTeamRequest(*teamData.teamInfo);
    case TeamRequestType::JoinTeam:
      return SendJoinTeamRequest(teamData);
    case TeamRequestType::GetTeamsByName:
      return SendGetTeamsByNameRequest(name);
    case TeamRequestType::GetTeamLeaderboard:
      return SendGetTopTeamsRequest(flag);
    case TeamRequestType::GetPlayersLeaderboard:
      return SendGetTopPlayersRequest(teamData);
    case TeamRequestType::GetTop:
      return SendGetTopRequest(teamData);
    case TeamRequestType::GetTeam:
      return SendGetTeamRequest(teamData);
    case TeamRequestType::UpdateScore:
      return SendUpdateScoreRequest(score);
  }
  return nullptr;
}

Engine::Routine TeamSyncConnectionHandler::SendRequest(TeamRequestType type, Callback callback, std::int32_t score,
                                                       TeamData teamData, std::string name, bool flag) {
  const auto send = [=, this] { return SendOnce(type, score, teamData, name, flag); };
  co_await Retry(send, Engine::NameOf(type), std::move(callback));
}

}  // namespace Quillo
