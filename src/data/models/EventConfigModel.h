#pragma once

#include "data/models/ConfigModel.h"
#include "data/records/AssetData.h"
#include "data/records/GameElementData.h"
#include "data/records/GenericPropertyData.h"
#include "engine/values/DateTime.h"

namespace Quillo {

struct EventPrizeData {
  GameElementData prize{GameElementType::Item, "", 0};
  std::int32_t value = 0;  // the rank or the progress that wins it

  std::string ToString() const;
  void Fields(Engine::Archive& fields) { fields("prize", prize)("value", value); }
};

struct EventConfigData : IConfigData {
  std::string id;
  std::string name;
  std::string description;
  std::string objectiveId;
  Engine::DateTime startTime;
  Engine::DateTime endTime;
  std::vector<std::string> levels;
  std::vector<std::string> affinityItems;
  std::vector<EventPrizeData> rankPrizes;
  std::vector<EventPrizeData> progressionPrizes;
  std::vector<AssetData> assets;
  std::vector<GenericPropertyData> properties;
  std::vector<GameElementData> restrictions;

  std::string GetTableName() const override { return "event_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields);
};

// The timed events. Whoever knows the time decides whether one is on.
class EventConfigModel : public ConfigModel<EventConfigData> {
 public:
  std::vector<EventPrizeData> GetProgressionPrizes(const std::string& eventId) const;  // the highest value first
  std::vector<EventPrizeData> GetRankPrizes(const std::string& eventId) const;         // the lowest value first
  std::string GetName(const std::string& id) const { return Row(id)->name; }
  std::string GetDescription(const std::string& id) const { return Row(id)->description; }
  std::vector<std::string> GetLevels(const std::string& id) const { return Row(id)->levels; }
  std::vector<std::string> GetAffinityItems(const std::string& id) const { return Row(id)->affinityItems; }
  std::vector<AssetData> GetAssets(const std::string& id) const { return Row(id)->assets; }
  std::vector<GenericPropertyData> GetProperties(const std::string& id) const { return Row(id)->properties; }
  std::vector<GameElementData> GetRestrictions(const std::string& id) const { return Row(id)->restrictions; }
  Engine::DateTime GetEventEndDate(const std::string& id) const { return Row(id)->endTime; }
  bool EventExists(const std::string& id) const { return Find(id) != nullptr; }
};

}  // namespace Quillo
