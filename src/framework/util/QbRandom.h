#pragma once

#include <cstdint>
#include <vector>

namespace Brisel {

// Chance for contests and games of luck. The ranges seed the game's generator anew each time.
class QbRandom {
 public:
  static std::int32_t GetRandomSeed();
  static int Range(int min, int max);        // without the upper bound
  static float Range(float min, float max);  // with both
  static int Range();                        // from 0 on
  static bool Bool();
  static int RandomByWeight(const std::vector<int>& weightList);  // an index; 0 when no weight counts
};

}  // namespace Brisel
