#pragma once

// Chance. Every generator draws its seed from one source, so a run with the same seed goes the same way.

#include <cstdint>

namespace Engine {

class Random {
 public:
  Random() : Random(NewSeed()) {}
  explicit Random(std::uint32_t seed) : state_(seed) {}

  // The generator that all of the game shares.
  static Random& Shared();

  // From the source of all seeds.
  static std::uint32_t NewSeed();
  static void SeedAll(std::uint64_t seed);

  void Seed(std::uint32_t seed) { state_ = seed; }

  // The bounds come in either order. Whole numbers leave out the upper one; an empty range answers the lower.
  std::int32_t Range(std::int32_t one, std::int32_t other);
  float Range(float one, float other);  // with both ends
  float Part() { return Range(0.0f, 1.0f); }

  std::uint32_t Next();

 private:
  std::uint64_t state_;
};

}  // namespace Engine
