/*
 * Draws chance values, mostly from the engine's shared generator. The bounded ranges reseed it
 * first, which changes what its other users draw next; Bool and RandomByWeight take it as it
 * stands, and Range without bounds uses a generator of its own.
 */
#include "framework/util/QbRandom.h"

#include <limits>
#include <numeric>

#include "engine/values/Random.h"

namespace Brisel {
namespace {

Engine::Random& Reseeded() {
  Engine::Random& random = Engine::Random::Shared();
  random.Seed(static_cast<std::uint32_t>(QbRandom::GetRandomSeed()));
  return random;
}

}  // namespace

std::int32_t QbRandom::GetRandomSeed() { return static_cast<std::int32_t>(Engine::Random::NewSeed()); }

int QbRandom::Range(int min, int max) { return Reseeded().Range(min, max); }
float QbRandom::Range(float min, float max) { return Reseeded().Range(min, max); }
int QbRandom::Range() { return Engine::Random().Range(0, std::numeric_limits<std::int32_t>::max()); }

bool QbRandom::Bool() { return Engine::Random::Shared().Range(0.0f, 2.0f) >= 1; }

// Weights 1, 3, 2 add up to 6, so 0 to 5 is drawn: 0 picks index 0, 1 to 3 pick index 1, 4 and 5
// pick index 2. Weights must not be negative; a weight of 0 adds nothing to the sum and so is
// passed over.
int QbRandom::RandomByWeight(const std::vector<int>& weightList) {
  const int drawn = Engine::Random::Shared().Range(0, std::accumulate(weightList.begin(), weightList.end(), 0));
  int sum = 0;
  for (std::size_t i = 0; i < weightList.size(); ++i)
    if ((sum += weightList[i]) > drawn) return static_cast<int>(i);
  return 0;
}

}  // namespace Brisel
