#pragma once

#include <array>

#include "framework/animation/QbAnimationData.h"

namespace Game {

// What the girls do on the title.
struct CoverPageData {
  using Entry = Engine::Ref<Brisel::QbAnimationData>;

  Entry CA_CoverPage_Standby;
  std::array<std::array<Entry, 3>, 2> Poses;  // two sets, an entry for each girl
  Entry Greeting;                             // for who taps her

  static const CoverPageData& Instance();
};

}  // namespace Game
