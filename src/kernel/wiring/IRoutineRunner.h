#pragma once

#include "engine/routine/Scheduler.h"

namespace Quillo {

// Runs routines for services, which have no object of their own.
class IRoutineRunner {
 public:
  virtual ~IRoutineRunner() = default;
  virtual Engine::Ref<Engine::StartedRoutine> StartCoroutine(Engine::Routine routine) = 0;
  virtual void StopCoroutine(const Engine::Ref<Engine::StartedRoutine>& routine) = 0;
};

}  // namespace Quillo
