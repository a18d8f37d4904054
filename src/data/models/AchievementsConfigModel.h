#pragma once

#include "data/models/StoreConfigModel.h"

namespace Quillo {

struct AchievementsConfigData : IConfigData {
  std::string id;
  std::string name;
  std::string achievementId;  // the platform's
  std::int32_t progress = 0;
  std::string store;

  std::string GetTableName() const override { return "achievement_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override {
    return "{ Achievement: id:" + id + " name:" + name + " achievementId:" + achievementId +
           "progress:" + std::to_string(progress) + " store:" + store + "}";
  }
  void Fields(Engine::Archive& fields) {
    fields("id", id)("name", name)("achievementId", achievementId)("progress", progress)("store", store);
  }
};

class AchievementsConfigModel : public StoreConfigModel<AchievementsConfigData> {
 public:
  std::string GetAchievementId(const std::string& achievementName) const {
    return FindForStore(achievementName)->achievementId;
  }
};

}  // namespace Quillo
