#pragma once

#include <optional>

#include "data/models/StateModel.h"

namespace Quillo {

class RewardConfigModel;
class RewardItemConfigModel;
class ServerTime;
struct RewardItemConfigData;

// One reward that the player has claimed.
struct RewardItemData {
  std::string rewardItemConfigId;
  std::string rewardConfigId;  // the scheme
  std::string rewardDate;      // as the server writes dates

  std::string ToString() const { return rewardConfigId + "/" + rewardItemConfigId + " " + rewardDate; }
  void Fields(Engine::Archive& fields) {
    fields("rewardItemConfigId", rewardItemConfigId)("rewardConfigId", rewardConfigId)("rewardDate", rewardDate);
  }
};

struct RewardStateData : IStateData {
  std::vector<RewardItemData> rewards;

  std::string GetStateName() const override { return "rewardState"; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields) { fields("rewards", rewards); }
  static void Merging(MergeRules& members) { members.Owned("rewards"); }
};

// What the player has claimed of each scheme, and what comes next.
class RewardStateModel : public StateModel<RewardStateData> {
 public:
  using RewardItems = std::vector<Engine::Ref<RewardItemConfigData>>;

  void Wire(Engine::Injector& from) override;

  Engine::Ref<RewardStateData> GetData() const { return GetState(); }

  // In the order of claiming. Items that the tables no longer have drop out.
  std::vector<RewardItemData> GetRewardHistory(const std::string& rewardConfigId) const;
  RewardItems GetRewardItemHistory(const std::string& rewardConfigId) const;
  std::vector<std::int32_t> GetRewardIndexHistory(const std::string& rewardConfigId) const;

  std::int32_t GetLastRewardIndex(const std::string& rewardConfigId) const;
  Engine::Ref<RewardItemConfigData> GetLastReward(const std::string& rewardConfigId) const;
  std::string GetLastRewardedDate(const std::string& rewardConfigId) const;

  std::int32_t RewardSkip(const std::string& rewardConfigId) const;  // an advent calendar goes on while nobody looks
  Engine::Ref<RewardItemConfigData> NextReward(const std::string& rewardConfigId) const;
  std::optional<std::int32_t> NextDelay(const std::string& rewardConfigId) const;  // none when there is no wait

  // Claiming an item for the second time begins the scheme anew.
  bool ClaimReward(const std::string& rewardConfigId, const std::string& rewardItemConfigId);
  void ResetRewards(const std::string& rewardConfigId);  // the next save writes it

 private:
  Engine::Ref<RewardConfigModel> rewardConfigModel;
  Engine::Ref<RewardItemConfigModel> rewardItemConfigModel;
  Engine::Ref<ServerTime> serverTime;
};

}  // namespace Quillo
