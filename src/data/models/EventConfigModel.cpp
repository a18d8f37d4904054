#include "data/models/EventConfigModel.h"

#include "engine/values/Format.h"
#include "kernel/util/ArrayString.h"

namespace Quillo {

std::string EventPrizeData::ToString() const {
  return Engine::Format("[EventPrizeData: ItemId={0}, Value={1}]", prize.ToString(), value);
}

std::string EventConfigData::ToLogString() const {
  return Engine::Format(
      "EventConfigData: Id: {0}, Name: {1}, Description: {2}, ObjectiveId: {3}, StartTime: {4}, EndTime: {5}, "
      "\n\t\t\tLevels: {6}, AffinityItems: {7}, Rank Prizes: {8}, Progression Prizes: {9}, Assets: {10}, "
      "Properties:{11}",
      id, name, description, objectiveId, startTime, endTime, ArrayString(levels), ArrayString(affinityItems),
      ArrayString(rankPrizes), ArrayString(progressionPrizes), ArrayString(assets), ArrayString(properties));
}

void EventConfigData::Fields(Engine::Archive& fields) {
  fields("id", id)("name", name)("description", description)("objectiveId", objectiveId);
  fields("startTime", startTime)("endTime", endTime)("levels", levels)("affinityItems", affinityItems);
  fields("rankPrizes", rankPrizes)("progressionPrizes", progressionPrizes);
  fields("assets", assets)("properties", properties)("restrictions", restrictions);
}

std::vector<EventPrizeData> EventConfigModel::GetProgressionPrizes(const std::string& eventId) const {
  const Engine::Ref<EventConfigData> event = Row(eventId);
  std::ranges::stable_sort(event->progressionPrizes, std::greater(), &EventPrizeData::value);
  return event->progressionPrizes;
}

std::vector<EventPrizeData> EventConfigModel::GetRankPrizes(const std::string& eventId) const {
  const Engine::Ref<EventConfigData> event = Row(eventId);
  std::ranges::stable_sort(event->rankPrizes, {}, &EventPrizeData::value);
  return event->rankPrizes;
}

}  // namespace Quillo
