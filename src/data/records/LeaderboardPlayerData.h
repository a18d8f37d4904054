/*
 * Holds a player's place in a leaderboard, with one method to show it as text and one to hand its
 * members to an archive.
 */
#pragma once

#include "engine/values/Archive.h"
#include "engine/values/Format.h"

namespace Quillo {

// One line of a leaderboard.
struct LeaderboardPlayerData {
  // A 64-bit number here, while ScoreData keeps its playerId as text.
  std::int64_t playerId = 0;
  std::int32_t score = 0;
  std::int32_t rank = 0;
  std::string playerName;

  std::string ToString() const {
    return Engine::Format("[LeaderboardPlayerData: playerId={0}, score={1}, rank={2}, playerName={3}]", playerId, score,
                          rank, playerName);
  }
  void Fields(Engine::Archive& fields) {
    fields("playerId", playerId)("score", score)("rank", rank)("playerName", playerName);
  }
};

}  // namespace Quillo
