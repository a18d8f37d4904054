/*
 * Hides objects, runs the load actions found on and below its object one after another, and then
 * starts an additive loader for the real scene. One routine does all this and keeps the overall
 * progress up to date. The loader's callback ends that routine's last loop and brings the hidden
 * objects back.
 */
#include "ui/scenes/SceneLoader.h"

#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/logging/LoggerModules.h"
#include "kernel/services/ISceneManager.h"
#include "kernel/tasks/ITask.h"
#include "ui/scenes/ISceneLoadAction.h"

namespace Quillo {
namespace {

constexpr int Log = LoggerModules::SceneManager;

struct Clocks {
  double real = Engine::RealTime();
  float game = Engine::TheWorld().Time();
  std::int64_t frame = Engine::TheWorld().GetClock().frame;
};

}  // namespace

void SceneLoader::WhenStarted() {
  Component::WhenStarted();  // the routine hides the objects
  StartRoutine(Load());
}

Engine::Routine SceneLoader::Load() {
  // Overrides the saved field, since Reactivate does nothing while it is false.
  reactivate = true;
  Deactivate();
  const Clocks start;
  const Engine::Ref<IGameApplication> application = GameApplication::Instance();
  const auto actions = GetAllBelow<ISceneLoadAction>();
  float done = 0;
  // Each action and the load weigh the same. With 3 actions the total is 4: the first action ends
  // at 0.25, the last at 0.75, and a half-finished load gives (0.5 + 3) / 4 = 0.875.
  const float total = static_cast<float>(actions.size()) + 1;  // the load itself is one more
  CoreLogger::LogDebug(Log, "SceneLoader beginning {0} actions...", actions.size());
  for (const auto& action : actions) {
    const Clocks begun;
    co_await application->GetCoroutineFactory()->StartCoroutine(action->Action());
    CoreLogger::LogInfo(Log, "performed load action {0} in {1} seconds and {2} frames", action->Name(),
                        Clocks().real - begun.real, Clocks().frame - begun.frame);
    _progress = ++done / total;
    CoreLogger::LogInfo(Log, "progress is {0} ({1}/{2})", _progress, done, total);
  }

  const Clocks ready;
  CoreLogger::LogDebug(Log,
                       "beginning to proxy-load scene {0}, actions took {1} seconds real time, {2} seconds game time, "
                       "{3} frames",
                       realScene, ready.real - start.real, ready.game - start.game, ready.frame - start.frame);
  while (Engine::RealTime() - ready.real < minimumTime) co_await Engine::NextFrame();

  // With cleanup off the loader gets an empty list, so the removals stay.
  const Engine::Ref<ITask> loader =
      application->GetSceneManager()->GetAdditiveLoader(realScene, sceneTransition, cleanup ? removals : Objects());
  CoreLogger::LogDebug(Log, "starting additive loader {0}", loader->Name());
  const auto onLoaded = [this, ready](TaskEnding ending) {
    const Clocks now;
    if (IsOk(ending))
      CoreLogger::LogDebug(Log,
                           "done proxy-loading of scene {0}: took {1} seconds real-time, {2} game time, {3} frames",
                           realScene, now.real - ready.real, now.game - ready.game, now.frame - ready.frame);
    else
      CoreLogger::LogError(Log, "failed to load scene {0}!", realScene);
    OnLoadEnded();
  };
  loader->Start(this, onLoaded, loadTimeout);
  // The flag is tested before progress is written, so the 1 set by OnLoadEnded is not overwritten.
  while (!_ended) {
    _progress = (loader->Progress() + done) / total;
    CoreLogger::LogDebug(Log, "progress is {0} ({1}/{2}); loading progress is {3}; yielding...", _progress, done, total,
                         loader->Progress());
    co_await Engine::NextFrame();
  }
}

// Reached after a failed load as well, so the hidden objects do not stay off and progress still
// ends at 1.
void SceneLoader::OnLoadEnded() {
  _ended = true;
  _progress = 1;
  Reactivate();
}

void SceneLoader::Fields(Engine::Archive& fields) {
  ObjectHider::Fields(fields);
  fields("realScene", realScene)("removals", removals)("cleanup", cleanup)("minimumTime", minimumTime);
  fields("sceneTransition", sceneTransition)("loadTimeout", loadTimeout);
}

}  // namespace Quillo
