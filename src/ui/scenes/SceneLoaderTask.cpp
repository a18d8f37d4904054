/*
 * Replaces the current scene with another, one request at a time. The scene manager's pending task
 * is the shared state: a new request either joins a pending one for the same scene or registers
 * itself and waits for the one before. Then the old scene's controller runs its exits, with the
 * transition among them, the preload actions run, and the engine loads the new scene, in steps or
 * in one call.
 */
#include "ui/scenes/SceneLoaderTask.h"

#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/routine/Finally.h"
#include "engine/values/Format.h"
#include "engine/world/Scenes.h"
#include "engine/world/Transform.h"
#include "engine/world/World.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/logging/LoggerModules.h"
#include "kernel/services/PreloadActions.h"
#include "kernel/util/RuntimePlatformExtensions.h"
#include "ui/scenes/SceneController.h"
#include "ui/scenes/SceneManager.h"
#include "ui/scenes/SceneTransition.h"

namespace Quillo {
namespace {

constexpr int Log = LoggerModules::SceneManager;

}  // namespace

SceneLoaderTask::SceneLoaderTask(Engine::Ref<SceneManager> sceneManager, std::string sceneName,
                                 Engine::Ref<Engine::GameObject> sceneTransition,
                                 ISceneManager::PreloadActions preloadActions)
    : _sceneManager(std::move(sceneManager)),
      _sceneName(std::move(sceneName)),
      _sceneTransition(std::move(sceneTransition)),
      _preloadActions(std::move(preloadActions)) {
  SetName(Engine::Format("loading scene {0}", _sceneName));
}

// Logs an error and changes nothing; the load goes on.
void SceneLoaderTask::Cancel() {
  CoreLogger::LogError(Log, "cancel requested on loading of scene {0}, but is not supported!", _sceneName);
}

Engine::Routine SceneLoaderTask::Controller() {
  // Read before this task registers itself, or it would wait for itself. If A is loading and B is
  // asked for, B becomes pending and waits for A; a second request for B then waits for the first
  // and takes over its ending.
  const Engine::Ref<ITask> pending = _sceneManager->PendingLoadTask();
  const bool isSame = pending && _sceneManager->PendingLoad() == _sceneName;
  if (!isSame) {
    CoreLogger::LogDebug(Log, "setting pending load to {0}", Name());
    _sceneManager->SetPendingLoadTask(this);
  }
  if (pending) co_await SceneManager::WaitForPending(Name(), pending);
  if (isSame) co_return InvokeDone(pending->Ending());  // the scene is there, or has failed for this request too

  co_await ChangeScene();
  // Tested after the attempt, so a scene name unknown to the engine ends the task as failed.
  if (!Engine::Scenes::Exists(_sceneName)) InvokeDone(TaskEnding::Exception);
}

Engine::Routine SceneLoaderTask::ChangeScene() {
  const Engine::Finally over([this] { EndPending(); });  // a failed one must not answer for later requests
  co_await LeaveOldScene();
  co_await LoadScene();
}

void SceneLoaderTask::EndPending() {
  // A later request may have registered while this one was loading. Clearing the entry then would
  // drop that request, and others for its scene could no longer join it.
  if (!_sceneManager || _sceneManager->PendingLoadTask() != this) return;
  CoreLogger::LogDebug(Log, "resetting pending load from {0} to null", Name());
  _sceneManager->SetPendingLoadTask(nullptr);
}

Engine::Routine SceneLoaderTask::LeaveOldScene() {
  const double start = Engine::RealTime();
  const Engine::Ref<ISceneController> controller = SceneController::Current();
  if (!controller) {
    CoreLogger::LogWarning(Log, "Unable to find Quillo Scene Controller!");
    co_return;
  }
  // Must come before PrepareToUnload: the controller collects its exits when it terminates and
  // would miss an effect attached later.
  if (_sceneTransition) InjectTransition(*controller);
  controller->PrepareToUnload();
  CoreLogger::LogInfo(Log, "{0}: waiting for current scene {1} to be ready to unload", Name(), controller->SceneName());
  // An exit that hangs cannot block the change for good. After sceneUnloadTimeout seconds, counted
  // from the start of this method, the load goes on and OnSceneClosing logs that the scene was not
  // ready.
  while (!controller->ReadyToUnload() && Engine::RealTime() - start <= _sceneManager->sceneUnloadTimeout)
    co_await Engine::NextFrame();
  CoreLogger::LogInfo(Log, "scene {0} done - wait took {1} seconds", controller->SceneName(),
                      Engine::RealTime() - start);
  controller->OnSceneClosing();
}

// Below the controller the effect is one of the old scene's exits.
void SceneLoaderTask::InjectTransition(ISceneController& sceneController) {
  CoreLogger::LogInfo(Log, "injecting effect {0} into the scene", _sceneTransition->Name());
  const Engine::Ref<Engine::GameObject> effect = Engine::Instantiate(_sceneTransition);
  _sceneManager->HookTransition(effect->Get<SceneTransition>());
  effect->KeepAcrossScenes();
  effect->GetTransform().SetParent(&sceneController.GetTransform());
  for (const auto& each : effect->GetAll<SceneTransition>())
    CoreLogger::LogInfo(Log, "\tinjecting effect {0}", each->GetType().ShortName());
}

Engine::Routine SceneLoaderTask::LoadScene() {
  Engine::Scenes& scenes = Engine::TheWorld().GetScenes();
  const double start = Engine::RealTime();
  const std::int64_t startFrame = Engine::TheWorld().GetClock().frame;

  // Either way the preload actions come before the load; the first form lets frames pass
  // meanwhile.
  if (_sceneManager->asyncPreloading)
    co_await RunPreloadActions(_preloadActions);
  else
    HandlePreloadActions(_preloadActions);

  // In the editor the load is made in one call even when asyncLoading is set.
  if (_sceneManager->asyncLoading && !RuntimePlatformExtensions::IsEditor(Engine::TheDevice().platform)) {
    SceneManager::LogTestEvent("5_1");
    CoreLogger::LogDebug(Log, "Loading new scene {0} asynchronously...", _sceneName);
    SceneLoadStarted.Raise();
    co_await Engine::Ref<Engine::Operation>(scenes.LoadInSteps(_sceneName));
  } else {
    SceneManager::LogTestEvent("5_2");
    scenes.Load(_sceneName);
    // There is no stepwise operation to follow here, so progress is set by hand.
    _progress = 1;
    CoreLogger::LogDebug(Log, "Loading new scene {0} synchronously...", _sceneName);
    // The first wait can end within the frame of the call, so the second carries on into the next
    // frame. SceneLoadStarted is therefore raised after the load call here, but before it in the
    // other branch.
    co_await Engine::EndOfFrame();
    co_await Engine::EndOfFrame();
    SceneLoadStarted.Raise();
  }
  CoreLogger::LogDebug(Log, "requested scene {0} was loaded; loading took {1} seconds and {2} frames", _sceneName,
                       Engine::RealTime() - start, Engine::TheWorld().GetClock().frame - startFrame);
}

}  // namespace Quillo
