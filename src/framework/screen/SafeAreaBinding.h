#pragma once

#include "engine/values/Vector.h"

namespace Brisel {

// The part of the screen without round corners and cameras, in pixels from the lower left.
struct SafeAreaBinding {
  static Engine::Rect SafeArea();
  static bool IsSafeAreaInserts();  // whether it is less than the whole screen
};

}  // namespace Brisel
