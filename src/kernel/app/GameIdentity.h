#pragma once

#include <string>

namespace Quillo {

// How a game is known to its publisher.
struct GameIdentity {
  std::string title;
};
struct GameProperties {
  std::string leaderboardId;
};

}  // namespace Quillo
