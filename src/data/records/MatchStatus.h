#pragma once

#include <cstdint>

#include "engine/values/Names.h"

namespace Quillo {

enum class MatchStatus : std::int32_t { Lost, Pause, Playing, Ready, Won };

constexpr Engine::EnumName MatchStatusNames[] = {{"Lost", 0}, {"Pause", 1}, {"Playing", 2}, {"Ready", 3}, {"Won", 4}};
inline std::span<const Engine::EnumName> NamesOf(MatchStatus) { return MatchStatusNames; }

}  // namespace Quillo
