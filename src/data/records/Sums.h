#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

namespace Quillo {

// Amounts are stored in 32 bits. A sum that does not fit stays at the largest or smallest of them.
inline std::int32_t Clamped(std::int64_t sum) {
  using Limits = std::numeric_limits<std::int32_t>;
  return static_cast<std::int32_t>(std::clamp<std::int64_t>(sum, Limits::min(), Limits::max()));
}
inline std::int32_t Sum(std::int64_t one, std::int64_t other) { return Clamped(one + other); }

}  // namespace Quillo
