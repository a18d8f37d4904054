#pragma once

#include "engine/world/Component.h"
#include "kernel/tasks/IEnumerableAction.h"

namespace Quillo {

// Work that a scene does before it goes: the next one waits for it.
class ISceneExit {
 public:
  virtual ~ISceneExit() = default;
  virtual RoutineFactory ExitSequence() = 0;
};

// Derived exits begin in `OnActivate` and set `_done` when they have finished.
class SceneExit : public Engine::Component, public ISceneExit {
 public:
  RoutineFactory ExitSequence() override;
  virtual void OnActivate() {}

 protected:
  virtual Engine::Routine RunExitSequence();

  bool _done = false;
};

}  // namespace Quillo
