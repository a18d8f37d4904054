/*
 * Works out which item of a reward scheme comes next, from the saved claims and the scheme's items
 * sorted by index. A claim is appended to the list, and the last one of a scheme counts as the
 * latest. The history methods build on each other: claims first, then their items, then an index.
 * NextReward moves on from the last claimed item by the steps RewardSkip gives, and NextDelay
 * reads the delay that belongs to the item found.
 */
#include "data/models/RewardStateModel.h"

#include "data/models/RewardConfigModel.h"
#include "data/models/RewardItemConfigModel.h"
#include "data/records/Sums.h"
#include "data/server/ServerTime.h"
#include "engine/values/Format.h"
#include "kernel/util/ArrayString.h"

namespace Quillo {

using Engine::TimeSpan;

std::string RewardStateData::ToLogString() const { return "[RewardStateData: rewards=" + ArrayString(rewards) + "]"; }

void RewardStateModel::Wire(Engine::Injector& from) {
  StateModel::Wire(from);
  from.Into(rewardConfigModel, rewardItemConfigModel, serverTime);
}

std::vector<RewardItemData> RewardStateModel::GetRewardHistory(const std::string& rewardConfigId) const {
  const RewardItems items = rewardItemConfigModel->GetRewards(rewardConfigId);
  std::vector<RewardItemData> history;
  // Claims of items that the scheme no longer has are left out. The methods below rely on this:
  // they read the item of each claim without a null check.
  for (const RewardItemData& claim : _data->rewards)
    if (claim.rewardConfigId == rewardConfigId &&
        std::ranges::any_of(items, [&](const auto& item) { return item->id == claim.rewardItemConfigId; }))
      history.push_back(claim);
  return history;
}

RewardStateModel::RewardItems RewardStateModel::GetRewardItemHistory(const std::string& rewardConfigId) const {
  RewardItems history;
  for (const RewardItemData& claim : GetRewardHistory(rewardConfigId))
    history.push_back(rewardItemConfigModel->GetItemById(claim.rewardItemConfigId));
  return history;
}

std::vector<std::int32_t> RewardStateModel::GetRewardIndexHistory(const std::string& rewardConfigId) const {
  std::vector<std::int32_t> history;
  for (const auto& item : GetRewardItemHistory(rewardConfigId)) history.push_back(item->index);
  return history;
}

// A 0 can mean no claim yet or an item whose index is 0; GetLastReward tells the two apart.
std::int32_t RewardStateModel::GetLastRewardIndex(const std::string& rewardConfigId) const {
  const Engine::Ref<RewardItemConfigData> last = GetLastReward(rewardConfigId);
  return last ? last->index : 0;
}

Engine::Ref<RewardItemConfigData> RewardStateModel::GetLastReward(const std::string& rewardConfigId) const {
  const RewardItems history = GetRewardItemHistory(rewardConfigId);
  return history.empty() ? nullptr : history.back();
}

std::string RewardStateModel::GetLastRewardedDate(const std::string& rewardConfigId) const {
  const std::vector<RewardItemData> history = GetRewardHistory(rewardConfigId);
  // Without a claim a fixed early date stands in, so that RewardSkip still has a time to count
  // from.
  return history.empty() ? "2015-01-01T00:00:00Z" : history.back().rewardDate;
}

std::int32_t RewardStateModel::RewardSkip(const std::string& rewardConfigId) const {
  // Other schemes move on by one item, however long the player stayed away.
  if (rewardConfigModel->GetRewardType(rewardConfigId) != RewardType::Advent) return 1;
  const bool days = rewardConfigModel->GetDelayType(rewardConfigId) == DelayType::Days;
  const Engine::DateTime last = serverTime->ToLocal(GetLastRewardedDate(rewardConfigId));
  Engine::DateTime now = serverTime->GetLocalTime();
  if (days) now = serverTime->GetDateStart(now);

  const std::vector<std::int32_t> delays = rewardConfigModel->GetDelays(rewardConfigId);
  // The period below is built from this single delay, and a delay of 0 would make it a division by
  // zero. The 0 returned here leaves NextReward on the last claimed item.
  if (delays.size() != 1 || delays[0] <= 0) {
    Engine::LogError(Engine::Format(
        "RewardConfigId {0} is Advent but has more than one delay or none at all, set to only have one delay value",
        rewardConfigId));
    return 0;
  }
  const TimeSpan period = days ? TimeSpan::FromDays(delays[0]) : TimeSpan::FromHours(delays[0]);
  // Only full periods count. With a delay of 24 hours, 50 hours since the last claim give 2 steps;
  // 5 hours give 0, which is raised to 1.
  return std::max(Clamped((now - last).Ticks() / period.Ticks()), 1);
}

Engine::Ref<RewardItemConfigData> RewardStateModel::NextReward(const std::string& rewardConfigId) const {
  const RewardItems items = rewardItemConfigModel->GetRewards(rewardConfigId);
  const Engine::Ref<RewardItemConfigData> last = GetLastReward(rewardConfigId);
  const std::int32_t skip = RewardSkip(rewardConfigId);
  if (items.empty()) {
    Engine::LogError("there are no rewards for " + rewardConfigId);
    return nullptr;
  }
  if (!last) return items[0];
  // The last claimed item is sure to be in the list, since GetRewardHistory keeps only claims
  // whose item is among these same items.
  const auto place = std::ranges::find_if(items, [&](const auto& item) { return item->id == last->id; });
  const std::size_t target = static_cast<std::size_t>(place - items.begin()) + skip;
  // Wraps around: with 5 items and the last claim at place 4, one step gives 5 % 5 = 0, the first
  // item.
  if (rewardConfigModel->GetRewardType(rewardConfigId) != RewardType::Advent) return items[target % items.size()];
  // Advent starts over instead of wrapping: with 5 items, place 3 and 4 steps, target is 7 and the
  // first item comes next, not the one at place 2.
  return items[target < items.size() ? target : 0];
}

// No value means that the scheme has no delays or no items.
std::optional<std::int32_t> RewardStateModel::NextDelay(const std::string& rewardConfigId) const {
  const std::vector<std::int32_t> delays = rewardConfigModel->GetDelays(rewardConfigId);
  const Engine::Ref<RewardItemConfigData> next = delays.empty() ? nullptr : NextReward(rewardConfigId);
  if (!next) return std::nullopt;
  // The item's own index picks the delay, not its place in the list. With delays 1, 2 and 3, index
  // 4 gives 4 % 3 = 1 and so a delay of 2, in the unit of the scheme's delay type.
  return delays[static_cast<std::size_t>(next->index) % delays.size()];
}

bool RewardStateModel::ClaimReward(const std::string& rewardConfigId, const std::string& rewardItemConfigId) {
  const bool again = std::ranges::any_of(_data->rewards, [&](const RewardItemData& claim) {
    return claim.rewardConfigId == rewardConfigId && claim.rewardItemConfigId == rewardItemConfigId;
  });
  // A repeated item begins a new round. The old claims have to go before the new one is added, or
  // it would be erased with them; afterwards it is the scheme's only claim.
  if (again) ResetRewards(rewardConfigId);
  _data->rewards.push_back({rewardItemConfigId, rewardConfigId, serverTime->GetAsServerString()});
  return Save();
}

// Changes only the list in memory and leaves the saving to the caller, as ClaimReward does. Claims
// of other schemes stay.
void RewardStateModel::ResetRewards(const std::string& rewardConfigId) {
  std::erase_if(_data->rewards, [&](const RewardItemData& claim) { return claim.rewardConfigId == rewardConfigId; });
}

}  // namespace Quillo
