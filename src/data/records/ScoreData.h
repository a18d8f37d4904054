/*
 * Pairs a player's id with a score, and names both for an archive.
 */
#pragma once

#include "engine/values/Archive.h"

namespace Quillo {

struct ScoreData {
  std::string playerId;
  std::int32_t score = 0;

  std::string ToString() const;
  void Fields(Engine::Archive& fields) { fields("playerId", playerId)("score", score); }
};

}  // namespace Quillo
