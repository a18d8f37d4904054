/*
 * Describes leaderboards as config rows and finds the platform's id for one of the game's own
 * leaderboard names. Which row serves a name is decided by FindForStore in the base class.
 */
#pragma once

#include "data/models/StoreConfigModel.h"

namespace Quillo {

struct LeaderboardConfigData : IConfigData {
  std::string id;
  std::string name;
  std::string leaderboardId;  // the platform's
  std::string store;

  std::string GetTableName() const override { return "leaderboard_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override {
    return "{ LeaderboardConfigData: id:" + id + " name:" + name + " leaderboardId:" + leaderboardId +
           " store:" + store + "}";
  }
  // The quoted names are the keys of the stored data and have to change together with it.
  void Fields(Engine::Archive& fields) {
    fields("id", id)("name", name)("leaderboardId", leaderboardId)("store", store);
  }
};

class LeaderboardConfigModel : public StoreConfigModel<LeaderboardConfigData> {
 public:
  std::string GetLeaderboardId(const std::string& leaderboardName) const {
    return FindForStore(leaderboardName)->leaderboardId;
  }
};

}  // namespace Quillo
