#pragma once

// How well the three girls are prepared for a show: what they wear, and where they have been before it. The contest and
// the cover shoot count alike; they differ in the shops whose clothes suit them.

#include <functional>
#include <string>
#include <vector>

#include "engine/world/Ref.h"

namespace Brisel {
class ZunaRoleEntity;
}

namespace Game {

class GameGlobalData;

using Girls = std::vector<Engine::Ref<Brisel::ZunaRoleEntity>>;
using ShopSuits = std::function<bool(const std::string& shopName)>;

// Whether one of them wears something of the category that a suiting shop offers.
bool WearSuiting(const Girls& girls, const std::string& category, const ShopSuits& suits);

// From 0, when they went nowhere before, to 250.
int FashionScore(const Girls& girls, const GameGlobalData& global, const ShopSuits& suits);

}  // namespace Game
