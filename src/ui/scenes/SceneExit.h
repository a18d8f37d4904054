#pragma once

#include "engine/world/Component.h"
#include "kernel/services/ISceneExit.h"

namespace Quillo {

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
