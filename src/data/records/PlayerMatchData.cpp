/*
 * Copies, prints and archives a player's part in a match. The profile is held by reference, so
 * copying and reading both take care that each result has one of its own.
 */
#include "data/records/PlayerMatchData.h"

#include "engine/values/Format.h"

namespace Quillo {

std::span<const Engine::EnumName> NamesOf(PlayerType) { return Engine::ReadNames<PlayerType>(); }

std::string LevelMatchData::ToString() const {
  return Engine::Format("[LevelMatchData: LevelConfigId={0}, Seed={1}]", levelConfigId, seed);
}

Engine::Ref<PlayerMatchData> PlayerMatchData::Clone() const {
  const auto clone = Engine::Make<PlayerMatchData>(*this);
  // The member-wise copy still shares the profile, so a change through one would show in the
  // other. The profile must not be null here.
  clone->playerProfile = Engine::Make<SocialStateData>(*playerProfile);
  clone->actions.clear();
  return clone;
}

std::string PlayerMatchData::ToString() const {
  return Engine::Format("[PlayerMatchData: Type={0}, Score={1}, Status={2}]", playerType, score, matchStatus);
}

void PlayerMatchData::Fields(Engine::Archive& fields) {
  fields("playerProfile", playerProfile)("playerType", playerType)("currenciesEarned", currenciesEarned);
  fields("xpGained", xpGained)("score", score)("progress", progress)("itemsInUse", itemsInUse);
  fields("matchStatus", matchStatus)("properties", properties)("index", index);
  // Replaces a profile that the archive left null, since Clone dereferences it unchecked.
  if (!playerProfile) playerProfile = Engine::Make<SocialStateData>();
}

}  // namespace Quillo
