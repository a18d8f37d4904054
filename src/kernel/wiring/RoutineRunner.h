#pragma once

#include "engine/wiring/Injector.h"
#include "engine/world/Component.h"
#include "kernel/wiring/IRoutineRunner.h"

namespace Quillo {

// A plain host on which routines run.
class RoutineRunnerBehaviour : public Engine::Component {};

// Runs the routines of services on the view of its context.
class RoutineRunner : public Engine::Shared, public IRoutineRunner {
 public:
  void Wire(Engine::Injector& from) override;
  void SetUp() override;

  Engine::Ref<Engine::StartedRoutine> StartCoroutine(Engine::Routine routine) override;
  void StopCoroutine(const Engine::Ref<Engine::StartedRoutine>& routine) override;

 private:
  Engine::Ref<Engine::GameObject> contextView;
  Engine::Ref<RoutineRunnerBehaviour> mb;
};

}  // namespace Quillo
