#pragma once

#include "engine/routine/Routine.h"

namespace Brisel {

// Waits also while the game is paused: `co_await QbWait(0.5f);`
inline Engine::Wait QbWait(float time) { return Engine::RealSeconds(time); }

}  // namespace Brisel
