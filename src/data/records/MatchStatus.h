/*
 * Lists the states of a match and makes their names available as text.
 */
#pragma once

#include <cstdint>

#include "engine/values/Names.h"

namespace Quillo {

enum class MatchStatus : std::int32_t { Lost, Pause, Playing, Ready, Won };

inline std::span<const Engine::EnumName> NamesOf(MatchStatus) { return Engine::ReadNames<MatchStatus>(); }

}  // namespace Quillo
