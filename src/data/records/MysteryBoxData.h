#pragma once

#include "data/records/GameElementData.h"

namespace Quillo {

// What an opened mystery box gave.
struct MysteryBoxData {
  std::vector<GameElementData> rewards;
  std::string rewardItemId;

  void Fields(Engine::Archive& fields) { fields("rewards", rewards)("rewardItemId", rewardItemId); }
};

}  // namespace Quillo
