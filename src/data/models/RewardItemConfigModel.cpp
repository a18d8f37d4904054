/*
 * Archives the items that reward schemes give, and selects them by item id or by scheme.
 */
#include "data/models/RewardItemConfigModel.h"

namespace Quillo {

void RewardItemConfigData::Fields(Engine::Archive& fields) {
  fields("id", id)("weight", weight)("rangeMultiplayer", rangeMultiplayer)("rewards", rewards);
  fields("restrictions", restrictions)("allowSocialFactor", allowSocialFactor)("allowRVFactor", allowRVFactor);
  fields("rewardConfigId", rewardConfigId)("index", index);
}

std::vector<GameElementData> RewardItemConfigModel::GetRewardsForItem(const std::string& rewardItemConfigId) const {
  const Engine::Ref<RewardItemConfigData> row = Find(rewardItemConfigId);
  return row ? row->rewards : std::vector<GameElementData>();
}

// The order by index matters: RewardStateModel steps through this list by position and goes back
// to its first item at the end. A scheme without items gives an empty list.
RewardItemConfigModel::Rows RewardItemConfigModel::GetRewards(const std::string& rewardConfigId) const {
  Rows rewards = GetAllConfigs();
  std::erase_if(rewards, [&](const auto& row) { return row->rewardConfigId != rewardConfigId; });
  return SortedByIndex(rewards);
}

}  // namespace Quillo
