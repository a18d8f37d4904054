/*
 * Gives the outcome of a purchase as a code with fixed numbers, wrapped in a small record.
 */
#pragma once

#include <cstdint>

#include "engine/values/Names.h"

namespace Quillo {

// The numbers are written out and skip 3, so a new code must not shift the existing ones.
enum class BuyItemResultCode : std::int32_t {
  Success = 0,
  RestrictionsNotMet = 1,
  InsufficientCurrency = 2,
  Error = 4
};

inline std::span<const Engine::EnumName> NamesOf(BuyItemResultCode) { return Engine::ReadNames<BuyItemResultCode>(); }

struct BuyItemResult {
  BuyItemResultCode resultCode = BuyItemResultCode::Success;
};

}  // namespace Quillo
