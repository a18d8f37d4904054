#include "activities/show/Reward.h"

#include <algorithm>

#include "game/profile/CharacterProfileData.h"
#include "game/purse/RewardSignals.h"

namespace Game {

Reward::Reward(int amount, bool fans) : amount_(amount), fans_(fans), toCome_(std::max(amount, 0), fans) {
  if (amount > 0) CharacterProfileData::Instance().Earn(amount, fans);
}

// From now on each piece counts what it carries.
void Reward::Drop(const Engine::Ref<GenerateStarSingal>& drops, const RewardPlaces::Places& places, int pieces) {
  drops->Dispatch(places, pieces, amount_, fans_);
  toCome_.Land(std::max(amount_, 0));
}

}  // namespace Game
