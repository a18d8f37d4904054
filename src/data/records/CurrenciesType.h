#pragma once

#include <cstdint>

#include "engine/values/Names.h"

namespace Quillo {

// The names are the currencies' keys in the player's record.
enum class CurrenciesType : std::int32_t { energy, hard, soft };

inline std::span<const Engine::EnumName> NamesOf(CurrenciesType) { return Engine::ReadNames<CurrenciesType>(); }

}  // namespace Quillo
