#pragma once

#include <string>
#include <vector>

#include "engine/values/OrderedMap.h"

namespace Quillo {

// The rows that changed here since the last upload, as JSON.
struct SyncUpdates {
  Engine::OrderedMap<std::string, std::string> playerData;                  // by state id
  Engine::OrderedMap<std::string, std::vector<std::string>> listStateData;  // by shared table
};

}  // namespace Quillo
