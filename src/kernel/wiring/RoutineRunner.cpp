/*
 * Passes routines on to a behaviour on the context's view. Wire must fetch the view before SetUp
 * can add the behaviour, and both must have run before a routine is started or stopped.
 */
#include "kernel/wiring/RoutineRunner.h"

#include "kernel/wiring/BaseContext.h"

namespace Quillo {

void RoutineRunner::Wire(Engine::Injector& from) { from.Into(ContextView, contextView); }
void RoutineRunner::SetUp() { mb = contextView->Add<RoutineRunnerBehaviour>(); }

Engine::Ref<Engine::StartedRoutine> RoutineRunner::StartCoroutine(Engine::Routine routine) {
  return mb->StartRoutine(std::move(routine));
}
void RoutineRunner::StopCoroutine(const Engine::Ref<Engine::StartedRoutine>& routine) { mb->StopRoutine(routine); }

}  // namespace Quillo
