#pragma once

// Starts routines on an object of its own, which they end with. The first step runs inside the call.

#include "kernel/tasks/IEnumerableAction.h"

namespace Engine {
class StartedRoutine;
}

namespace Quillo {

class ITask;

class ICoroutineFactory {
 public:
  using Started = Engine::Ref<Engine::StartedRoutine>;  // another routine can wait for it

  virtual ~ICoroutineFactory() = default;

  virtual Started StartCoroutine(Engine::Routine routine) = 0;
  virtual Started StartCoroutine(const RoutineFactory& serialAction) = 0;
  virtual Started StartCoroutine(const Engine::Ref<IEnumerableAction>& action) = 0;

  // Ends when both have ended.
  virtual Started Concat(Started routine1, Started routine2) = 0;

  // Starts the task, and a routine that ends when it has reported any ending.
  virtual Started StartWait(const Engine::Ref<ITask>& task, float timeout = -1) = 0;

  // Waits for a task that others start, with a time limit for as long as that lasts.
  virtual Started Wait(const Engine::Ref<ITask>& task) = 0;
  virtual Started Wait(const Engine::Ref<ITask>& task, float timeout) = 0;
};

}  // namespace Quillo
