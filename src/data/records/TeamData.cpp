/*
 * Looks up a team's properties, reads its medal counts from them, and archives the team.
 */
#include "data/records/TeamData.h"

#include <algorithm>

#include "engine/values/Numbers.h"

namespace Quillo {

std::span<const Engine::EnumName> NamesOf(TeamMedalType) { return Engine::ReadNames<TeamMedalType>(); }

GenericPropertyData TeamData::GetProperty(const std::string& propertyId) const {
  const auto property = std::ranges::find(properties, propertyId, &GenericPropertyData::id);
  // Returns a copy, so changing the result leaves the team as it is.
  return property == properties.end() ? GenericPropertyData() : *property;
}

std::int32_t TeamData::GetMedals(TeamMedalType medalType) const {
  // The medal's name is the property's id, and text that does not parse counts as 0.
  return Engine::ParseInt(GetProperty(Engine::NameOf(medalType)).value).value_or(0);
}

void TeamData::Fields(Engine::Archive& fields) {
  fields("id", id)("teamInfo", teamInfo)("fansCount", fansCount)("score", score)("rankChange", rankChange);
  fields("properties", properties);
  // Keeps teamInfo from being null after reading.
  if (!teamInfo) teamInfo = Engine::Make<TeamInfo>();
}

}  // namespace Quillo
