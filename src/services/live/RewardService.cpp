/*
 * Decides whether a reward scheme may pay out, and gives either its next item or one drawn by
 * weight. Both ways lead through ClaimItemConfigId, which applies the multipliers and dispatches
 * the elements; the collecting methods then record the claim in rewardStateModel. The delay and
 * the chain of days are worked out from that model, so a direct call of ClaimItemConfigId gives
 * elements without recording a claim here.
 */
#include "services/live/RewardService.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numeric>

#include "data/models/RestrictionVerifier.h"
#include "data/models/RewardConfigModel.h"
#include "data/models/RewardItemConfigModel.h"
#include "data/models/RewardStateModel.h"
#include "data/server/ServerTime.h"
#include "data/signals/GameSignals.h"
#include "engine/device/Console.h"
#include "engine/values/Numbers.h"
#include "engine/values/Random.h"
#include "engine/wiring/Injector.h"

namespace Quillo {

using Engine::Random;
using Engine::Ref;

namespace {

// Halves go to the even neighbour.
std::int32_t Times(float factor, std::int32_t value) {
  using Limits = std::numeric_limits<std::int32_t>;
  // With the default rounding mode, 1.5 times 3 is 4.5 and becomes 4, while 1.5 times 5 is 7.5 and
  // becomes 8.
  const double product = std::nearbyint(factor * static_cast<float>(value));
  // The clamp works in double because a float cannot hold the largest int32 exactly, and casting a
  // value beyond the range would be undefined.
  return static_cast<std::int32_t>(std::clamp<double>(product, Limits::min(), Limits::max()));
}

}  // namespace

void RewardService::Wire(Engine::Injector& from) {
  from.Into(rewardConfigModel, rewardItemConfigModel, rewardStateModel, restrictionVerifier, serverTime,
            collectGameElementsSignal);
}

// ---- When

bool RewardService::EligbleForReward(const std::string& rewardConfigId) {
  return VerifyDelayPassed(rewardConfigId) && VerifyRestrictions(rewardConfigId);
}

bool RewardService::VerifyDelayPassed(const std::string& rewardConfigId) const {
  const DelayType type = rewardConfigModel->GetDelayType(rewardConfigId);
  const auto delay = rewardStateModel->NextDelay(rewardConfigId);
  // A scheme without a next delay, or of the type None, never has to wait. Otherwise the wait is
  // over at the exact moment the length is reached, not just after it.
  if (!delay || type == DelayType::None) return true;
  const Engine::DateTime last = serverTime->ToLocal(rewardStateModel->GetLastRewardedDate(rewardConfigId));
  return serverTime->GetLocalTime() - last >= LengthOf(type, *delay);
}

bool RewardService::VerifyRestrictions(const std::string& rewardConfigId) {
  return restrictionVerifier->VerifyRestrictions(rewardConfigModel->GetRestrictions(rewardConfigId));
}

// Counts calendar days, not hours, by comparing the starts of both days. With a delay of 1 and a
// last reward on Monday at 23:00, all of Tuesday gives a gap of 1 and keeps the chain; from
// Wednesday at 0:00 the gap is 2 and the chain is broken.
bool RewardService::TimeForConsecutiveRewardPassed(const std::string& rewardConfigId) const {
  if (rewardConfigModel->GetRewardType(rewardConfigId) != RewardType::Consecutive) return false;
  const auto delay = rewardStateModel->NextDelay(rewardConfigId);
  if (!delay) return false;
  const Engine::DateTime last = serverTime->ToLocal(rewardStateModel->GetLastRewardedDate(rewardConfigId));
  const Engine::TimeSpan gap = serverTime->GetDateStart(serverTime->GetLocalTime()) - serverTime->GetDateStart(last);
  return gap > Engine::TimeSpan::FromDays(*delay);
}

void RewardService::UpdateConsecutiveStatus(const std::string& rewardConfigId) {
  if (TimeForConsecutiveRewardPassed(rewardConfigId)) ResetState(rewardConfigId);
}

void RewardService::ResetState(const std::string& rewardConfigId) { rewardStateModel->ResetRewards(rewardConfigId); }

// ---- What

RewardService::Elements RewardService::CollectReward(const std::string& rewardConfigId) {
  if (!EligbleForReward(rewardConfigId)) return {};
  // This has to come before NextReward, so that a broken chain is reset before its next item is
  // chosen.
  UpdateConsecutiveStatus(rewardConfigId);
  const Ref<RewardItemConfigData> next = rewardStateModel->NextReward(rewardConfigId);
  if (!next) return {};
  Elements elements = ClaimItemConfigId(next->id);
  rewardStateModel->ClaimReward(rewardConfigId, next->id);
  return elements;
}

RewardService::Elements RewardService::ClaimItemConfigId(const std::string& rewardItemConfigId) {
  const Ref<RewardItemConfigData> item = rewardItemConfigModel->GetItemById(rewardItemConfigId);
  const Ref<RewardConfigData> reward = item ? rewardConfigModel->GetById(item->rewardConfigId) : nullptr;
  // A missing item leaves reward null too, so this one check covers both lookups.
  if (!reward) {
    Engine::LogError("RewardService - there is no reward item " + rewardItemConfigId + ", or it belongs to no reward");
    return {};
  }
  // The erase stands first so that it runs whatever the item allows: the first claim to get here
  // uses up the scheme's video factor.
  const bool afterVideo = rvFactors.erase(item->rewardConfigId) > 0 && item->allowRVFactor;
  // After a video the social factor is added only if the scheme has doubleFactor. With a value of
  // 10, an rvFactor of 2 and a socialFactor of 1.5, that gives 30 with it and 20 without.
  const bool social = item->allowSocialFactor && socialFactor && (!afterVideo || reward->doubleFactor);
  for (GameElementData& element : item->rewards) {
    // Each factor rounds on its own, so the steps cannot be merged: 5 times 1.5 becomes 8, and
    // again times 1.5 becomes 12, whereas 5 times 2.25 would become 11.
    if (afterVideo) element.value = Times(reward->rvFactor, element.value);
    if (social) element.value = Times(reward->socialFactor, element.value);
    if (item->rangeMultiplayer > 1) {
      // Drawn anew for each element, so the elements of one item can grow by different factors.
      const float chance = Random::Shared().Range(1.0f, item->rangeMultiplayer);
      Engine::Log("RewardService - Applying random range multiplier : " + Engine::NumberText(chance));
      element.value = Times(chance, element.value);
    }
  }
  collectGameElementsSignal->Dispatch(item->rewards);
  return item->rewards;
}

// ---- By chance

RewardService::Elements RewardService::CollectRandomReward(const std::string& rewardConfigId) {
  return CollectRandomReward(rewardConfigId, RewardIds(rewardConfigId), true).rewards;
}

RewardService::Elements RewardService::CollectImmediateRandomReward(const std::string& rewardConfigId) {
  return CollectRandomReward(rewardConfigId, RewardIds(rewardConfigId), false).rewards;
}

// Draws the subset without putting ids back and without regard to weight; weights count only in
// the final draw among the subset. A size above the number of items takes them all, and a size of
// 0 or less gives nothing.
RewardData RewardService::CollectRandomReward(const std::string& rewardConfigId, int subsetSize) {
  std::vector<std::string> ids = RewardIds(rewardConfigId), subset;
  while (static_cast<int>(subset.size()) < subsetSize && !ids.empty()) {
    // The index must stay below ids.size(), since the iterator is dereferenced and erased.
    const auto drawn = ids.begin() + Random::Shared().Range(0, static_cast<int>(ids.size()));
    subset.push_back(*drawn);
    ids.erase(drawn);
  }
  return CollectRandomReward(rewardConfigId, subset, true);
}

RewardData RewardService::CollectRandomReward(const std::string& rewardConfigId, const std::vector<std::string>& subset,
                                              bool checkIfEligible) {
  if (checkIfEligible && !EligbleForReward(rewardConfigId)) return {};
  RewardItems candidates;
  // An id named twice in the subset enters twice and so doubles its share, while one not named
  // enters zero times. Items without a positive weight are left out, which keeps the total above
  // zero.
  for (const Ref<RewardItemConfigData>& item : RewardsList(rewardConfigId))
    if (item->weight > 0) candidates.insert(candidates.end(), std::ranges::count(subset, item->id), item);
  // Past this point there is at least one candidate, which both the division in
  // WeightNormalizingFactor and end() - 1 rely on.
  if (candidates.empty()) return {};

  const float factor = WeightNormalizingFactor(candidates);
  const float drawn = Random::Shared().Part();
  float sum = 0;
  // Walks along the running sum until it reaches the drawn number. Weights 1, 3 and 4 give a
  // factor of 1/8 and the bounds 0.125, 0.5 and 1, so 0.4 picks the second item.
  const auto chosen = std::find_if(candidates.begin(), candidates.end() - 1, [&](const auto& item) {
    return drawn <= (sum += factor * item->weight);
  });  // the last one has all that is left, however the sum was rounded
  const std::string id = (*chosen)->id;
  RewardData data{ClaimItemConfigId(id), id};
  rewardStateModel->ClaimReward(rewardConfigId, id);
  return data;
}

// Scales the weights so that they add up to 1. The caller must pass a list with a total above
// zero, or this divides by zero.
float RewardService::WeightNormalizingFactor(const RewardItems& rewards) {
  return 1 / std::accumulate(rewards.begin(), rewards.end(), 0.0f,
                             [](float sum, const auto& item) { return sum + item->weight; });
}

RewardService::RewardItems RewardService::RewardsList(const std::string& rewardConfigId) const {
  return rewardItemConfigModel->GetRewards(rewardConfigId);
}

std::vector<std::string> RewardService::RewardIds(const std::string& rewardConfigId) const {
  std::vector<std::string> ids;
  for (const auto& item : RewardsList(rewardConfigId)) ids.push_back(item->id);
  return ids;
}

}  // namespace Quillo
