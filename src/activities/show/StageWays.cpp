#include "activities/show/StageWays.h"

#include <algorithm>

namespace Game {

std::vector<StageWays::Path> StageWays::In(const Places& places) const {
  std::vector<Path> ways;
  for (const Engine::Vector3& place : places) {
    const Path way = {m_Curtain, m_Corner, m_Corner};
    ways.push_back(place.x < 0 ? Mirrored(way) : way);
    ways.back().push_back(place);
  }
  return ways;
}

std::vector<StageWays::Path> StageWays::Out(const Places& places) const {
  std::vector<Path> ways = In(places);
  for (Path& way : ways) std::ranges::reverse(way);
  return ways;
}

StageWays::Places StageWays::Mirrored(Places places) {
  for (Engine::Vector3& place : places) place = Mirrored(place);
  return places;
}

void StageWays::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_Curtain", m_Curtain)("m_Corner", m_Corner)("m_Begin", m_Begin)("m_Vote", m_Vote);
  fields("m_Result", m_Result)("m_GirlsResult", m_GirlsResult);
}

}  // namespace Game
