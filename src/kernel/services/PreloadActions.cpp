/*
 * Runs preload actions in list order, either as a routine awaited over frames or by stepping that
 * same routine in a loop.
 */
#include "kernel/services/PreloadActions.h"

#include "kernel/tasks/IEnumerableAction.h"

namespace Quillo {

Engine::Routine RunPreloadActions(ISceneManager::PreloadActions preloadActions) {
  for (const auto& action : preloadActions) co_await action->Run();
}

void HandlePreloadActions(const ISceneManager::PreloadActions& preloadActions) {
  // The loop gives no frame back, so each action must be able to end by being stepped alone.
  Engine::Routine all = RunPreloadActions(preloadActions);
  while (!all.Ended()) all.Step();
}

}  // namespace Quillo
