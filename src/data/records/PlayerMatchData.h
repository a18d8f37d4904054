#pragma once

#include "data/records/GameElementData.h"
#include "data/records/ItemData.h"
#include "data/records/MatchStatus.h"
#include "data/records/SocialStateData.h"
#include "kernel/tree/DataElement.h"

namespace Quillo {

enum class PlayerType : std::int32_t { Local, Remote };
std::span<const Engine::EnumName> NamesOf(PlayerType);

// The level that a match is played in.
struct LevelMatchData {
  std::string levelConfigId;
  std::int32_t seed = 0;  // of the level's random choices

  std::string ToString() const;
  void Fields(Engine::Archive& fields) { fields("levelConfigId", levelConfigId)("seed", seed); }
};

// One player's part in a match.
struct PlayerMatchData {
  Engine::Ref<SocialStateData> playerProfile = Engine::Make<SocialStateData>();
  PlayerType playerType = PlayerType::Local;
  std::vector<GameElementData> currenciesEarned;
  std::int32_t xpGained = 0;
  std::int32_t score = 0;
  std::vector<GameElementData> progress;
  std::vector<ItemData> itemsInUse;
  MatchStatus matchStatus = MatchStatus::Lost;
  std::vector<GameElementData> properties;
  std::int32_t index = 0;
  std::vector<DataRef> actions;  // of the running match only: neither stored nor copied

  Engine::Ref<PlayerMatchData> Clone() const;
  std::string ToString() const;
  void Fields(Engine::Archive& fields);
};

}  // namespace Quillo
