#pragma once

// The names of the framework's own sounds, a few for each event. A game may bring its own table.

#include <string>
#include <vector>

#include "engine/values/Archive.h"

namespace Quillo {

struct SoundMapping {
  using Names = std::vector<std::string>;

  Names GeneralButtonClick = {"general_button"};
  Names MenuSlideIn = {"menu_slide_in"};
  Names MenuSlideOut = {"menu_slide_out"};
  Names MatchStart = {"match_start"};
  Names MatchEndList = {"match_start"};

  void Fields(Engine::Archive& fields);

  // "CustomSoundMapping", else "SoundMapping", else none. Read once a run.
  static Engine::Ref<SoundMapping> Map();

  // The resource path of one of the names, by chance.
  static std::string GetSoundClipPathForEventType(const Names& soundList);
  static std::string GetSoundClipPathForEventType(const std::string& soundName) { return "Sounds/" + soundName; }
};

}  // namespace Quillo
