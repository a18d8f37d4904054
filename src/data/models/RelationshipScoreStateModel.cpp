/*
 * Looks up a level's row and copies its scores out, so that no value means no row, while an empty
 * list means a row without scores.
 */
#include "data/models/RelationshipScoreStateModel.h"

#include "kernel/util/ArrayString.h"

namespace Quillo {

std::string RelationshipScoreStateData::ToLogString() const {
  return "[RelationshipScoreStateData: id=" + id + ", scores=" + ArrayString(scores) + "]";
}

std::optional<std::vector<ScoreData>> RelationshipScoreStateModel::GetScores(const std::string& levelConfigId) const {
  const Engine::Ref<RelationshipScoreStateData> row = Find(levelConfigId);
  return row ? std::optional(row->scores) : std::nullopt;
}

}  // namespace Quillo
