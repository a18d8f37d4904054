/*
 * Draws each number as the difference of two earlier ones, kept in a ring of 55 values that the
 * seed fills.
 */
#include "data/models/SubtractiveRandom.h"

#include <cstdlib>

namespace Quillo {
namespace {

constexpr std::size_t ShortLag = 24;

}  // namespace

SubtractiveRandom::SubtractiveRandom(std::int32_t seed) {
  // Widened first, as the absolute value of the smallest 32-bit number does not fit into 32 bits.
  // A seed and its negative give the same numbers.
  std::int32_t last = static_cast<std::int32_t>(std::abs(std::int64_t{seed}) % Modulus), next = 1;
  values_[0] = last;
  for (std::size_t i = 1; i < values_.size(); ++i) {  // spreads the first values over the table
    // 21 and 55 share no factor, so i from 1 to 54 reaches each slot but 0 exactly once.
    values_[21 * i % values_.size()] = next;
    const std::int32_t difference = last - next;
    last = next;
    next = difference < 0 ? difference + Modulus : difference;
  }
  for (std::size_t i = 0; i < 4 * values_.size(); ++i) Draw();  // the first draws still show the seed
}

std::int32_t SubtractiveRandom::Draw() {
  std::int32_t& oldest = values_[at_];
  // Adding the size first keeps the unsigned index from wrapping below zero: at 3 it gives (3 + 55
  // - 24) % 55 = 34.
  const std::int32_t difference = oldest - values_[(at_ + values_.size() - ShortLag) % values_.size()];
  oldest = difference < 0 ? difference + Modulus : difference;
  at_ = (at_ + 1) % values_.size();
  return oldest;
}

double SubtractiveRandom::Next() { return Draw() / static_cast<double>(Modulus); }

}  // namespace Quillo
