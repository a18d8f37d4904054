#pragma once

#include "data/db/Records.h"
#include "data/records/GameElementData.h"

namespace Quillo {

// How far a player has come: this one, or a friend.
struct ProgressStateData : IStateData {
  std::int32_t maxLevel = 0;  // the highest level won
  std::int32_t xp = 0;
  std::int32_t topScore = 0;
  std::int32_t rankIndex = 0;
  std::vector<GameElementData> progress;

  std::string GetStateName() const override { return "progressState"; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields) {
    fields("maxLevel", maxLevel)("xp", xp)("topScore", topScore)("rankIndex", rankIndex)("progress", progress);
  }
  static void Merging(MergeRules& members) {
    members.Most("maxLevel").Sum("xp").Most("topScore").Most("rankIndex");
    members.Keyed("progress", "key").Sum("progress/*/value");
  }
};

}  // namespace Quillo
