#pragma once

#include <cstdint>

#include "engine/values/Names.h"

namespace Quillo {

// The names are the currencies' keys in the player's record.
enum class CurrenciesType : std::int32_t { energy, hard, soft };

constexpr Engine::EnumName CurrenciesTypeNames[] = {{"energy", 0}, {"hard", 1}, {"soft", 2}};
inline std::span<const Engine::EnumName> NamesOf(CurrenciesType) { return CurrenciesTypeNames; }

}  // namespace Quillo
