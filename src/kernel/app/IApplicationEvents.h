#pragma once

#include "engine/wiring/Event.h"

namespace Quillo {

// What happens to the application as a whole.
struct IApplicationEvents {
  Engine::Event<> GainedFocus;
  Engine::Event<> LostFocus;
  Engine::Event<> Paused;
  Engine::Event<float> Resumed;  // seconds spent paused
  Engine::Event<> Quit;
  Engine::Event<int> LevelLoaded;  // the index of the scene
};

}  // namespace Quillo
