#pragma once

#include <span>

namespace Game {

struct Rival {
  const char* name;
  int fans;
};

// From the first place to the last; the fans fall from one to the next.
std::span<const Rival> Rivals();

}  // namespace Game
