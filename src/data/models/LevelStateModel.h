#pragma once

#include "data/models/SharedStateModel.h"
#include "data/records/GameElementData.h"
#include "data/records/ItemData.h"
#include "data/records/MatchStatus.h"

namespace Quillo {

// The best result that the player has reached in one level.
struct LevelStateData : ISharedData {
  std::string id;  // the level's config id
  std::int32_t score = 0;
  std::int32_t xpGained = 0;
  MatchStatus status = MatchStatus::Lost;
  std::vector<ItemData> itemsInUse;
  std::vector<GameElementData> progress;
  std::vector<GameElementData> currenciesEarned;
  std::vector<GameElementData> properties;

  std::string GetTableName() const override { return "level_state"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields);
  static void Merging(MergeRules& members) { members.Whole("", "score"); }
};

class LevelStateModel : public SharedStateModel<LevelStateData> {
 public:
  // Always a copy; a new record for a level that was never played.
  Engine::Ref<LevelStateData> GetLevel(const std::string& levelConfigId) const;
  bool SetLevel(const LevelStateData& level) { return Save(level); }
  GameElementData GetLevelProgress(const std::string& levelConfigId, const KeyName& key) const;
};

}  // namespace Quillo
