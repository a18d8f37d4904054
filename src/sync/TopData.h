#pragma once

#include <string>
#include <vector>

#include "engine/values/Archive.h"

namespace Quillo {

// The ids of the best, the best first.
struct TopData {
  std::vector<std::string> topPlayers;
  std::vector<std::string> topTeams;

  void Fields(Engine::Archive& fields) { fields("topPlayers", topPlayers)("topTeams", topTeams); }
};

}  // namespace Quillo
