#pragma once

#include "data/records/TeamData.h"
#include "sync/ConnectionHandler.h"

namespace Quillo {

class TeamStateModel;

// The requests about teams.
class TeamSyncConnectionHandler : public ConnectionHandler {
 public:
  enum class TeamRequestType : std::int32_t {
    AddTeam = 1,
    JoinTeam,
    GetTeamsByName,
    GetTeamLeaderboard,
    GetPlayersLeaderboard,
    GetTop,
    GetTeam,
    UpdateScore
  };

  // Calls back once, after up to three tries.
  Engine::Routine SendRequest(TeamRequestType type, Callback callback, std::int32_t score = 0, TeamData teamData = {},
                              std::string name = "", bool flag = false);

  // One try each.
  Attempt SendAddTeamRequest(const TeamInfo& teamInfo) {
    return SendOnce(TeamRequestType::AddTeam, {.teamInfo = Engine::Make<TeamInfo>(teamInfo)});
  }
  Attempt SendJoinTeamRequest(const TeamData& teamData) { return SendOnce(TeamRequestType::JoinTeam, teamData); }
  Attempt SendGetTeamsByNameRequest(const std::string& namePrefix) {
    return SendOnce(TeamRequestType::GetTeamsByName, {}, 0, namePrefix);
  }
  Attempt SendGetTopTeamsRequest(bool calcRankChanges) {
    return SendOnce(TeamRequestType::GetTeamLeaderboard, {}, 0, "", calcRankChanges);
  }
  Attempt SendGetTopPlayersRequest(const TeamData& teamData) {
    return SendOnce(TeamRequestType::GetPlayersLeaderboard, teamData);
  }
  Attempt SendGetTopRequest(const TeamData& teamData) { return SendOnce(TeamRequestType::GetTop, teamData); }
  Attempt SendGetTeamRequest(const TeamData& teamData) { return SendOnce(TeamRequestType::GetTeam, teamData); }
  Attempt SendUpdateScoreRequest(std::int32_t score) { return SendOnce(TeamRequestType::UpdateScore, {}, score); }

  void Wire(Engine::Injector& from) override;

 private:
  // With the player's name and picture, as the team sees them.
  RequestAddress Introduced(RequestAddress address) const;
  Attempt SendOnce(TeamRequestType type, const TeamData& team, std::int32_t score = 0, const std::string& name = "",
                   bool calcRankChanges = false);

  Engine::Ref<TeamStateModel> teamStateModel;
};

inline std::span<const Engine::EnumName> NamesOf(TeamSyncConnectionHandler::TeamRequestType) {
  return Engine::ReadNames<TeamSyncConnectionHandler::TeamRequestType>();
}

}  // namespace Quillo
