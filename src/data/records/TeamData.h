#pragma once

#include "data/records/GenericPropertyData.h"
#include "data/records/TeamInfo.h"

namespace Quillo {

// The names are the ids of the properties that count them.
enum class TeamMedalType : std::int32_t { gold, silver, bronze };
std::span<const Engine::EnumName> NamesOf(TeamMedalType);

// A team on the leaderboard.
struct TeamData {
  std::string id;
  Engine::Ref<TeamInfo> teamInfo = Engine::Make<TeamInfo>();  // shared by the copies
  std::int32_t fansCount = 0;
  std::int32_t score = 0;
  std::int32_t rankChange = 0;
  std::vector<GenericPropertyData> properties;

  GenericPropertyData GetProperty(const std::string& propertyId) const;  // an empty one when it is missing
  std::int32_t GetMedals(TeamMedalType medalType) const;

  std::string ToString() const { return Engine::ToJson(*this); }
  void Fields(Engine::Archive& fields);
};

}  // namespace Quillo
