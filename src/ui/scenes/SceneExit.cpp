/*
 * Starts an exit through OnActivate, then checks once a frame whether derived code has finished.
 */
#include "ui/scenes/SceneExit.h"

namespace Quillo {

RoutineFactory SceneExit::ExitSequence() {
  return [self = Engine::Ref<SceneExit>(this)] { return self->RunExitSequence(); };
}

Engine::Routine SceneExit::RunExitSequence() {
  OnActivate();
  while (!_done) co_await Engine::NextFrame();
}

}  // namespace Quillo
