#pragma once

#include <set>
#include <string>
#include <vector>

#include "data/records/GameElementData.h"
#include "data/records/MysteryBoxData.h"
#include "engine/world/Ref.h"

namespace Quillo {

class RestrictionVerifier;
class RewardConfigModel;
class RewardItemConfigModel;
class RewardStateModel;
class ServerTime;
struct CollectGameElementsSignal;
struct RewardItemConfigData;

// What chance gave, and out of which item. Empty when it gave nothing.
using RewardData = MysteryBoxData;

// Gives what the tables promise: daily gifts, advent calendars, chains of days, and prizes by chance. A scheme of the
// table "reward_config" says when, its items in "reward_item_config" say what.
class RewardService : public Engine::Shared {
 public:
  using Elements = std::vector<GameElementData>;
  using RewardItems = std::vector<Engine::Ref<RewardItemConfigData>>;

  // Whether the player may have the next reward now.
  bool EligbleForReward(const std::string& rewardConfigId);
  bool VerifyDelayPassed(const std::string& rewardConfigId) const;
  bool VerifyRestrictions(const std::string& rewardConfigId);

  // The next in the scheme's order. All that collect or claim answer what was given, which may be nothing.
  Elements CollectReward(const std::string& rewardConfigId);
  Elements ClaimItemConfigId(const std::string& rewardItemConfigId);

  // A chain of days breaks when one was left out, and begins anew.
  bool TimeForConsecutiveRewardPassed(const std::string& rewardConfigId) const;
  void UpdateConsecutiveStatus(const std::string& rewardConfigId);

  // One by chance, the heavier the likelier: among all items, those named, or so many of them.
  Elements CollectRandomReward(const std::string& rewardConfigId);
  Elements CollectImmediateRandomReward(const std::string& rewardConfigId);  // no waiting, no restrictions
  RewardData CollectRandomReward(const std::string& rewardConfigId, const std::vector<std::string>& subset,
                                 bool checkIfEligible);
  RewardData CollectRandomReward(const std::string& rewardConfigId, int subsetSize);
  static float WeightNormalizingFactor(const RewardItems& rewards);

  RewardItems RewardsList(const std::string& rewardConfigId) const;
  std::vector<std::string> RewardIds(const std::string& rewardConfigId) const;
  void ResetState(const std::string& rewardConfigId);

  // More of everything: since the player has a social account, until the game ends; or once, after a video.
  void ActivateSocialFactor(const std::string& /*rewardConfigId*/) { socialFactor = true; }
  void ActivateRVFactor(const std::string& rewardConfigId) { rvFactors.insert(rewardConfigId); }

  void Wire(Engine::Injector& from) override;

 private:
  Engine::Ref<RewardConfigModel> rewardConfigModel;
  Engine::Ref<RewardItemConfigModel> rewardItemConfigModel;
  Engine::Ref<RewardStateModel> rewardStateModel;
  Engine::Ref<RestrictionVerifier> restrictionVerifier;
  Engine::Ref<ServerTime> serverTime;
  Engine::Ref<CollectGameElementsSignal> collectGameElementsSignal;
  std::set<std::string> rvFactors;  // the schemes whose next reward follows a video
  bool socialFactor = false;
};

}  // namespace Quillo
