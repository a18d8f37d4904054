/*
 * Turns the settings of a reward scheme into names, time spans, log text and archive fields, and
 * looks up a scheme's type. A delay is stored as a bare number that means nothing without its
 * delay type.
 */
#include "data/models/RewardConfigModel.h"

#include "engine/values/Format.h"
#include "kernel/util/ArrayString.h"

namespace Quillo {

std::span<const Engine::EnumName> NamesOf(RewardType) { return Engine::ReadNames<RewardType>(); }

std::span<const Engine::EnumName> NamesOf(DelayType) { return Engine::ReadNames<DelayType>(); }

// A delay of 2 becomes 2 hours, 2 days or 2 minutes, depending on the type. None ignores the
// number and gives a default span.
Engine::TimeSpan LengthOf(DelayType type, std::int32_t delay) {
  switch (type) {
    case DelayType::Hours:
      return Engine::TimeSpan::FromHours(delay);
    case DelayType::Days:
      return Engine::TimeSpan::FromDays(delay);
    case DelayType::Minutes:
      return Engine::TimeSpan::FromMinutes(delay);
    default:
      return Engine::TimeSpan();
  }
}

std::string RewardConfigData::ToLogString() const {
  return Engine::Format(
      "[RewardConfigData: id={0}, rewardType={1}, delayType={2}, delays={3}, socialFactor={4}, rvFactor={5}, "
      "doubleFactor={6}, permanentSocialFactor={7}, restrictions={8}]",
      id, rewardType, delayType, ArrayString(delays), socialFactor, rvFactor, doubleFactor, permanentSocialFactor,
      ArrayString(restrictions));
}

void RewardConfigData::Fields(Engine::Archive& fields) {
  fields("id", id)("rewardType", rewardType)("delayType", delayType)("delays", delays);
  fields("socialFactor", socialFactor)("rvFactor", rvFactor)("doubleFactor", doubleFactor);
  fields("permanentSocialFactor", permanentSocialFactor)("restrictions", restrictions);
}

// The answer for an unknown id looks the same as for a real Advent scheme, so
// RewardStateModel::RewardSkip takes its Advent path for both.
RewardType RewardConfigModel::GetRewardType(const std::string& id) const {
  const Engine::Ref<RewardConfigData> row = Find(id);
  return row ? row->rewardType : RewardType::Advent;
}

}  // namespace Quillo
