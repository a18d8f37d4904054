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

ConnectionHandler::Attempt TeamSyncConnectionHandler::SendOnce(TeamRequestType type, const TeamData& team,
                                                               std::int32_t score, const std::string& name,
                                                               bool calcRankChanges) {
  switch (type) {
    case TeamRequestType::AddTeam:
      return Send(Introduced(RequestAddress("teams")), {"AddTeamRequest", Engine::ToJson(*team.teamInfo), ""});
    case TeamRequestType::JoinTeam:
      return Send(Introduced(RequestAddress("teams", team.id, "players")), {"JoinTeamRequest", EmptyBody, ""});
    case TeamRequestType::GetTeamsByName:
      return Send(RequestAddress("teams").Form("query", name), {"GetTeamsByNameRequest"});
    case TeamRequestType::GetTeamLeaderboard:
      return Send(RequestAddress("teams", "leaderboard").Plain("rankChange", calcRankChanges ? "True" : "False"),
                  {"GetTopTeamsRequest"});
    case TeamRequestType::GetPlayersLeaderboard:
      return Send(RequestAddress("teams", team.id, "leaderboard"), {"GetTopPlayersRequest"});
    case TeamRequestType::GetTop:
      return Send(RequestAddress("teams", team.id, "top").Plain("country", team.teamInfo->countryId),
                  {"GetTopRequest"});
    case TeamRequestType::GetTeam:
      return Send(RequestAddress("teams", team.id), {"GetTeamRequest"});
    case TeamRequestType::UpdateScore:
      return Send(RequestAddress("teams", teamStateModel->GetTeamId(), "score").Plain("score", std::to_string(score)),
                  {"UpdateScoreRequest", EmptyBody, ""});
  }
  return nullptr;
}

Engine::Routine TeamSyncConnectionHandler::SendRequest(TeamRequestType type, Callback callback, std::int32_t score,
                                                       TeamData teamData, std::string name, bool flag) {
  const auto send = [=, this] { return SendOnce(type, teamData, score, name, flag); };
  co_await Retry(send, Engine::NameOf(type), std::move(callback));
}

}  // namespace Quillo
