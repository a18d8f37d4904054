#pragma once

#include <string>
#include <vector>

#include "engine/values/DateTime.h"
#include "engine/wiring/Promise.h"

namespace Quillo {

struct RankChange;
struct TeamData;
struct TeamStateData;
struct TopData;

// Teams of players: to look for one, to join it, and how it stands.
class ITeamSyncService {
 public:
  template <class T>
  using Promised = Engine::Ref<Engine::Promise<T>>;

  virtual ~ITeamSyncService() = default;
  virtual Promised<std::vector<TeamData>> GetTeamsByName(const std::string& namePrefix) = 0;
  virtual Promised<std::vector<TeamData>> GetTopTeams(bool calcRankChanges) = 0;
  virtual Promised<std::vector<TeamStateData>> GetTeamTopPlayers() = 0;  // of the player's own team
  virtual Promised<RankChange> CheckRankChanges() = 0;                   // nobody finds them out yet
  virtual Promised<TopData> RefreshTopIds() = 0;
  virtual Promised<TeamStateData> JoinTeam(const std::string& teamId) = 0;  // without an id the server chooses one
  virtual Promised<TeamData> GetTeamData(const std::string& teamId) = 0;
  virtual Promised<std::int32_t> UpdateTeamScore(std::int32_t scoreToAdd) = 0;  // answers the team's new score
  virtual Engine::TimeSpan TimeUntilNextTeamScoreReset() = 0;
};

}  // namespace Quillo
