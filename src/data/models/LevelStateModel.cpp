/*
 * Reads the player's best results per level and supplies empty values where there are none, so
 * that callers can compare without first testing for a missing record.
 */
#include "data/models/LevelStateModel.h"

#include "engine/values/Format.h"
#include "kernel/util/ArrayString.h"

namespace Quillo {

std::string LevelStateData::ToLogString() const {
  return Engine::Format(
      "[LevelSharedData: LevelConfigId={0}, Score={1}, XpGained={2}, Status={3}, ItemsInUse={4}, Progress={5}, "
      "CurrenciesEarned={6}, Properties={7}]",
      id, score, xpGained, status, ArrayString(itemsInUse), ArrayString(progress), ArrayString(currenciesEarned),
      ArrayString(properties));
}

void LevelStateData::Fields(Engine::Archive& fields) {
  fields("id", id)("score", score)("xpGained", xpGained)("status", status)("itemsInUse", itemsInUse);
  fields("progress", progress)("currenciesEarned", currenciesEarned)("properties", properties);
}

// A new record is not stored here; that takes a call to SetLevel. Its id is filled in already
// because GetId reports it as the record's key.
Engine::Ref<LevelStateData> LevelStateModel::GetLevel(const std::string& levelConfigId) const {
  if (const Engine::Ref<LevelStateData> copy = GetSharedStateItem(levelConfigId)) return copy;
  const auto level = Engine::Make<LevelStateData>();
  level->id = levelConfigId;
  return level;
}

// A level without a record and a record without the key both give a state of 0, so a first result
// above 0 counts as better.
GameElementData LevelStateModel::GetLevelProgress(const std::string& levelConfigId, const KeyName& key) const {
  const Engine::Ref<LevelStateData> level = Find(levelConfigId);
  const GameElementData* element = level ? GameElementListExtensions::Find(level->progress, key) : nullptr;
  return element ? *element : GameElementData::CreateState(key, 0);
}

}  // namespace Quillo
