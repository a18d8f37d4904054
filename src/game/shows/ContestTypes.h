#pragma once

#include <cstdint>

namespace Game {

// The shows of the fashion contest.
enum class EventType : std::int32_t {
  FreeStyle,
  BasketballGame,
  MoviePremiere,
  LiveConcert,
  ClubOpening,
  FashionWeek,
  BackToSchool,
  ShoppingSpree,
  SpringBreak,
};

// What lets the player into a show: nothing, a rewarded video, or a day's time.
enum class EventStatusType : std::int32_t { Free, RVLock, TimeLock };

enum class DanceButtonType : std::int32_t { DanceButton_One, DanceButton_Double, DanceButton_Heart };

}  // namespace Game
