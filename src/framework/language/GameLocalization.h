#pragma once

#include "engine/values/Localization.h"

namespace Brisel {

// The game's texts in the language of the player.
class GameLocalization {
 public:
  static std::string Get(const std::string& key) { return Engine::Localization::Text(key); }
};

}  // namespace Brisel
