#pragma once

#include <cstdint>
#include <span>

#include "engine/values/Names.h"

namespace Quillo {

// Hushes the game's music while something of the kit has a sound of its own.
class QOPSoundMgr {
 public:
  enum class Caller : std::int32_t { INTERSTITIAL, REWARDED_ADS, BANNERS, OPEN_ADS, REWARDED_INTER };

  // The music comes back when the last caller lets go.
  static void PauseGameMusic(bool pause, Caller caller);
};

inline std::span<const Engine::EnumName> NamesOf(QOPSoundMgr::Caller) {
  return Engine::ReadNames<QOPSoundMgr::Caller>();
}

}  // namespace Quillo
