#pragma once

#include "data/models/ConfigModel.h"
#include "data/records/GameElementData.h"

namespace Quillo {

struct RewardItemConfigData : IConfigData {
  std::string id;
  float weight = 0;            // among the items of its scheme, when one is picked by chance
  float rangeMultiplayer = 1;  // the most that chance may multiply it with
  std::vector<GameElementData> rewards;
  std::vector<GameElementData> restrictions;
  bool allowSocialFactor = false;
  bool allowRVFactor = false;
  std::string rewardConfigId;  // the scheme
  std::int32_t index = 0;

  std::string GetTableName() const override { return "reward_item_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override { return "Quillo.RewardItemConfigData"; }
  void Fields(Engine::Archive& fields);
};

// What each scheme gives. All answers are copies.
class RewardItemConfigModel : public ConfigModel<RewardItemConfigData> {
 public:
  Engine::Ref<RewardItemConfigData> GetItemById(const std::string& rewardItemConfigId) const {
    return CopyOf(Find(rewardItemConfigId));
  }
  std::vector<GameElementData> GetRewardsForItem(const std::string& rewardItemConfigId) const;
  Rows GetRewards(const std::string& rewardConfigId) const;
  int GetRewardsLength(const std::string& rewardConfigId) const {
    return static_cast<int>(GetRewards(rewardConfigId).size());
  }
};

}  // namespace Quillo
