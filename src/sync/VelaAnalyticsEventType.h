#pragma once

#include <cstdint>

namespace Quillo {

// The kinds of reports that the game server takes.
enum class VelaAnalyticsEventType : std::int32_t { LevelReport, ReviveReport, CinemaReport, CustomReport };

}  // namespace Quillo
