#include "engine/values/Random.h"

#include <random>
#include <utility>

#include "engine/world/RunState.h"

namespace Engine {
namespace {

std::uint64_t MachineSeed() {
  std::random_device machine;
  return std::uint64_t{machine()} << 32 | machine();
}

// SplitMix64: good enough for games, and any number will do as its seed.
std::uint32_t Draw(std::uint64_t& state) {
  std::uint64_t mixed = state += 0x9E3779B97F4A7C15;
  mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
  mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
  return static_cast<std::uint32_t>((mixed ^ mixed >> 31) >> 32);
}

std::uint64_t& Source() {
  static std::uint64_t source = MachineSeed();
  return source;
}

const ResetsWithRun resets([] { Random::SeedAll(MachineSeed()); });

}  // namespace

Random& Random::Shared() {
  static Random shared;
  return shared;
}

std::uint32_t Random::NewSeed() { return Draw(Source()); }

void Random::SeedAll(std::uint64_t seed) {
  Random& shared = Shared();  // the first time it draws a seed for itself, from the old source
  Source() = seed;
  shared.Seed(NewSeed());
}

std::uint32_t Random::Next() { return Draw(state_); }

std::int32_t Random::Range(std::int32_t one, std::int32_t other) {
  if (other < one) std::swap(one, other);
  const auto size = static_cast<std::uint64_t>(std::int64_t{other} - one);
  return static_cast<std::int32_t>(one + static_cast<std::int64_t>(size * Next() >> 32));
}

float Random::Range(float one, float other) {
  if (other < one) std::swap(one, other);
  const double part = (Next() >> 8) / double{0xFFFFFF};
  return static_cast<float>(one + (double{other} - one) * part);
}

}  // namespace Engine
