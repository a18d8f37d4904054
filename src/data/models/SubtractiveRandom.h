#pragma once

#include <array>
#include <cstdint>

namespace Quillo {

// Knuth's subtractive generator. The same seed gives the same match, on every device and in every version.
class SubtractiveRandom {
 public:
  explicit SubtractiveRandom(std::int32_t seed);

  double Next();  // from 0 to just below 1

 private:
  static constexpr std::int32_t Modulus = 1'000'000'000;

  std::int32_t Draw();

  std::array<std::int32_t, 55> values_;
  std::size_t at_ = 0;
};

}  // namespace Quillo
