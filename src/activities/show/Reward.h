#pragma once

#include "activities/show/RewardPlaces.h"
#include "engine/world/Ref.h"
#include "game/purse/InFlight.h"

namespace Game {

struct GenerateStarSingal;

// What an activity pays, in coins or fans. It is the player's from the first moment on, so that nothing is lost when
// the player leaves before its pieces drop.
class Reward {
 public:
  Reward(int amount, bool fans);
  void Drop(const Engine::Ref<GenerateStarSingal>& drops, const RewardPlaces::Places& places, int pieces);

 private:
  int amount_;
  bool fans_;
  InFlight toCome_;
};

}  // namespace Game
