#pragma once

#include <functional>

#include "engine/routine/Routine.h"

namespace Brisel {

// Routines that wait and then call. Whoever makes one starts it on an object of its own:
//
//   StartRoutine(ZunaWait::WaitForTime(0.3f, [this] { Open(); }));
class ZunaWait {
 public:
  using Action = std::function<void()>;  // may be none

  static Engine::Routine WaitForTime(float time, Action action);      // of the game
  static Engine::Routine WaitForRealTime(float time, Action action);  // also while the game is paused
  static Engine::Routine WaitForFrame(int frameCount, Action action);
  static Engine::Routine WaitForFunc(std::function<bool()> condition, Action action);  // as long as it answers true
  static Engine::Routine WaitForYield(Engine::Routine routine, Action action);
  static Engine::Routine WaitForYield(Engine::Wait wait, Action action);
};

}  // namespace Brisel
