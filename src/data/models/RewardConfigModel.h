#pragma once

#include "data/models/ConfigModel.h"
#include "data/records/GameElementData.h"
#include "engine/values/DateTime.h"

namespace Quillo {

enum class RewardType : std::int32_t { Advent, Consecutive, NonConsecutive, Random, MysteryBox };
std::span<const Engine::EnumName> NamesOf(RewardType);

enum class DelayType : std::int32_t { Hours, Days, Minutes, None };
std::span<const Engine::EnumName> NamesOf(DelayType);
Engine::TimeSpan LengthOf(DelayType type, std::int32_t delay);

// A scheme by which rewards are given: how long to wait between them, and what makes them larger.
struct RewardConfigData : IConfigData {
  std::string id;
  RewardType rewardType = RewardType::Advent;
  DelayType delayType = DelayType::Hours;
  std::vector<std::int32_t> delays;
  float socialFactor = 0;
  float rvFactor = 0;  // after a rewarded video
  bool doubleFactor = false;
  bool permanentSocialFactor = false;
  std::vector<GameElementData> restrictions;

  std::string GetTableName() const override { return "reward_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields);
};

class RewardConfigModel : public ConfigModel<RewardConfigData> {
 public:
  Engine::Ref<RewardConfigData> GetById(const std::string& id) const { return CopyOf(Find(id)); }
  RewardType GetRewardType(const std::string& id) const;  // Advent when there is no such scheme
  std::vector<GameElementData> GetRestrictions(const std::string& id) const { return Row(id)->restrictions; }
  std::vector<std::int32_t> GetDelays(const std::string& id) const { return Row(id)->delays; }
  DelayType GetDelayType(const std::string& id) const { return Row(id)->delayType; }
};

}  // namespace Quillo
