#pragma once

// Where the pieces of a reward drop: the bounds of each one's x.

#include <vector>

#include "engine/values/Vector.h"

namespace Game {

struct RewardPlaces {
  using Places = std::vector<Engine::Vector2>;

  // Of contest and cover shoot: ten, of which the first ones are used when there are fewer pieces.
  static inline const Places Fans = {{-340, -300}, {-180, -140}, {-100, -60}, {-260, -220}, {-20, 20},
                                     {380, 340},   {220, 180},   {140, 100},  {300, 260},   {60, 20}};
  static inline const Places Coins = {{-360, -320}, {-200, -160}, {-120, -80}, {-280, -240}, {-40, 0},
                                      {360, 320},   {200, 160},   {120, 80},   {280, 240},   {40, 0}};

  // Of a right guess, on the side of the trio.
  static inline const Places LeftGuess = {{-200, -160}, {-120, -80}, {-280, -240}, {-40, 0}};
  static inline const Places RightGuess = {{200, 160}, {120, 80}, {280, 240}, {40, 0}};
};

}  // namespace Game
