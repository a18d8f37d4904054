/*
 * Compares the ranks of a player and a team before and after a change, and passes all four to an
 * archive or to JSON text.
 */
#pragma once

#include "engine/values/Json.h"

namespace Quillo {

// Where the player and the team stood before, and where they stand now.
struct RankChange {
  std::int32_t teamRank = 0;
  std::int32_t previousTeamRank = 0;
  std::int32_t playerRank = 0;
  std::int32_t previousPlayerRank = 0;

  RankChange() = default;
  // The player comes first here, though the team's members are declared first. With (3, 5, 2, 2)
  // the player's rank has changed and the team's has not.
  RankChange(std::int32_t player, std::int32_t previousPlayer, std::int32_t team, std::int32_t previousTeam)
      : teamRank(team), previousTeamRank(previousTeam), playerRank(player), previousPlayerRank(previousPlayer) {}

  bool IsTeamRankChanged() const { return teamRank != previousTeamRank; }
  bool IsPlayerRankChanged() const { return playerRank != previousPlayerRank; }

  std::string ToString() const { return Engine::ToJson(*this); }
  void Fields(Engine::Archive& fields) {
    fields("teamRank", teamRank)("previousTeamRank", previousTeamRank);
    fields("playerRank", playerRank)("previousPlayerRank", previousPlayerRank);
  }
};

}  // namespace Quillo
