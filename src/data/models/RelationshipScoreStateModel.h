/*
 * Defines the row that ties a level's config id to a list of scores, and the model that finds such
 * a row by that id.
 */
#pragma once

#include "data/models/SharedStateModel.h"
#include "data/records/ScoreData.h"

namespace Quillo {

struct RelationshipScoreStateData : ISharedData {
  static constexpr const char* TABLE_NAME = "relationship_score_state";

  std::string id;  // a level's config id
  std::vector<ScoreData> scores;

  std::string GetTableName() const override { return TABLE_NAME; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields) { fields("id", id)("scores", scores); }
};

// The friends' scores in each level.
class RelationshipScoreStateModel : public SharedStateModel<RelationshipScoreStateData> {
 public:
  std::optional<std::vector<ScoreData>> GetScores(const std::string& levelConfigId) const;
  // Gives the table name without a row at hand. It reads the same constant as the row's own
  // GetTableName, so the two cannot drift apart.
  static std::string GetTableName() { return RelationshipScoreStateData::TABLE_NAME; }
};

}  // namespace Quillo
