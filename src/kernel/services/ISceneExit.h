#pragma once

#include "kernel/tasks/IEnumerableAction.h"

namespace Quillo {

// Work that a scene does before it goes: the next one waits for it.
class ISceneExit {
 public:
  virtual ~ISceneExit() = default;
  virtual RoutineFactory ExitSequence() = 0;
};

}  // namespace Quillo
