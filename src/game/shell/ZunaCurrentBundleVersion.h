#pragma once

// The game's version, as the device and the rating popup know it.

namespace Game {

struct ZunaCurrentBundleVersion {
  static constexpr const char* version = "1.0.2";
};

}  // namespace Game
