#pragma once

// What can be said behind ./play, for players, tests and reviewers.

#include <cstdint>
#include <optional>
#include <string>

namespace Engine {

struct Options {
  bool offscreen = false;
  int width = 0;  // none: as it suits the screen
  int height = 0;
  std::string data;
  bool steps = false;
  std::optional<std::int64_t> seed;
  std::string now;
  std::string language;  // the device's own when empty
  std::string scene;
  std::string opening;  // when the scene boots the game: where that leads, if not to its title
  bool debug = false;
  bool server = false;
  std::string players;
  std::string script;
  std::string show;
  std::string clip;
  float at = 0;
  std::string shot;
  std::string fields;
  bool help = false;
};

// Throws with a message for the player when an option is unknown or lacks its value.
Options ReadOptions(int count, const char* const* words);

std::string OptionsHelp();

}  // namespace Engine
