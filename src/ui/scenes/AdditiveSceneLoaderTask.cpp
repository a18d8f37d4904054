/*
 * Loads a scene on top of the running ones, as a task. Controller claims the scene manager's one
 * pending slot, waits for the task that held it, and loads with activation held back. Past the
 * watermark it fades out, lets the scene in, destroys the removals and fades in again. The slot is
 * given back before done is invoked, also when the load was cancelled or could not start.
 */
#include "ui/scenes/AdditiveSceneLoaderTask.h"

#include "engine/values/Format.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/logging/LoggerModules.h"
#include "ui/scenes/SceneManager.h"
#include "ui/scenes/SceneTransition.h"

namespace Quillo {

using Engine::Ref;

namespace {

constexpr int Log = LoggerModules::SceneManager;

ICoroutineFactory::Started Begin(const RoutineFactory& routine) {
  return GameApplication::Instance()->GetCoroutineFactory()->StartCoroutine(routine);
}

}  // namespace

AdditiveSceneLoaderTask::AdditiveSceneLoaderTask(Ref<SceneManager> sceneManager, std::string sceneName,
                                                 float additiveLoaderWatermark, Ref<Engine::GameObject> sceneTransition,
                                                 Objects removals, float delay)
    : _sceneManager(std::move(sceneManager)),
      _sceneName(std::move(sceneName)),
      _additiveLoaderWatermark(additiveLoaderWatermark),
      _sceneTransition(std::move(sceneTransition)),
      _removals(std::move(removals)),
      _delay(delay) {
  SetName(Engine::Format("additive load scene {0}", _sceneName));
}

Engine::Routine AdditiveSceneLoaderTask::Controller() {
  // Held in a variable of its own, because the slot is overwritten below while the earlier task
  // still has to be waited for.
  const Ref<ITask> pending = _sceneManager->PendingLoadTask();
  if (pending && _sceneManager->PendingLoad() == _sceneName) {
    CoreLogger::LogNotice(Log, "{0}: pending request for the same scene ({1}); ending operation", Name(), _sceneName);
    // Reports Done although this task loaded nothing; the slot stays with the task that is already
    // loading the scene.
    co_return InvokeDone(TaskEnding::Done);
  }
  CoreLogger::LogDebug(Log, "setting pending load to additive loader: {0}", Name());
  // Claimed before the wait, so a request that arrives meanwhile finds this task in the slot and
  // not the one about to end.
  _sceneManager->SetPendingLoadTask(this);
  if (pending) co_await SceneManager::WaitForPending(Name(), pending);

  CoreLogger::LogInfo(Log, "starting additive async load of scene {0}", _sceneName);
  _operation = Engine::TheWorld().GetScenes().LoadInSteps(_sceneName, Engine::SceneMode::Add);
  // Holds the scene back once it is loaded, so that the delay and the fade-out can come first.
  if (_operation) _operation->allowActivation = false;
  co_await WaitForWatermark();
  // The last look at _cancel in this routine: a later cancel no longer stops the load. A cancel
  // also wins over a missing operation when the ending is chosen.
  if (_cancel || !_operation) {
    ResetPending();
    co_return InvokeDone(_cancel ? TaskEnding::Cancelled : TaskEnding::Exception);
  }
  _progress = 1;
  co_await Engine::NextFrame();
  co_await Engine::Seconds(_delay);

  const Ref<SceneTransition> transition = MakeTransition();
  if (transition) {
    // Started but not awaited, so it runs on beside this routine; only the fade-out holds up the
    // activation.
    Begin(transition->ExitSequence());
    co_await Begin(transition->WaitForFadeout());
  }
  CoreLogger::LogInfo(Log, "allowing scene additive load operation to complete");
  _operation->allowActivation = true;
  co_await Ref<Engine::Operation>(_operation);
  CoreLogger::LogInfo(Log, "done additive load of scene {0}", _sceneName);
  // Done after the new scene is in and before the fade-in is awaited, so the old objects go while
  // the transition still covers the change.
  HandleRemovals();
  if (transition) {
    transition->OnSceneLoaded(0);
    CoreLogger::LogInfo(Log, "additive load of scene {0} will now handle transition {1}", _sceneName,
                        transition->ObjectName());
    co_await Begin(transition->WaitForFadein());
  }
  ResetPending();
  CoreLogger::LogInfo(Log, "additive load of scene {0} will now invoke done", _sceneName);
  InvokeDone(TaskEnding::Done);
  CoreLogger::LogInfo(Log, "additive load of scene {0} has invoked done", _sceneName);
}

Engine::Routine AdditiveSceneLoaderTask::WaitForWatermark() {
  // With a watermark of 0.8, readings of 0.3 and 0.7 keep it waiting and 0.85 ends it. A cancel or
  // a missing operation ends it at once, which is why the caller checks for both afterwards.
  while (_operation && !_cancel && _progress < _additiveLoaderWatermark) {
    co_await Engine::NextFrame();
    // The exchange stores the new reading and returns the old one. A reading that falls is only
    // logged, and the wait goes on.
    const float lastProgress = std::exchange(_progress, _operation->Progress());
    if (_progress < lastProgress)
      CoreLogger::LogNotice(Log, "time travel in scene loader - loading the next scene and calling done");
  }
}

Ref<SceneTransition> AdditiveSceneLoaderTask::MakeTransition() const {
  // The component is looked for on the template first, so that no useless copy is made. Without it
  // the scene comes in with no fades.
  if (!_sceneTransition || !_sceneTransition->Get<SceneTransition>()) return nullptr;
  const Ref<SceneTransition> transition = Engine::Instantiate(_sceneTransition)->Get<SceneTransition>();
  // The copy has to outlive scene changes, as the fade-in still needs it after the load.
  transition->Object().KeepAcrossScenes();
  return transition;
}

void AdditiveSceneLoaderTask::HandleRemovals() {
  for (const Ref<Engine::GameObject>& object : _removals)
    if (object) object->Destroy();
}

void AdditiveSceneLoaderTask::ResetPending() {
  const Ref<ITask>& pending = _sceneManager->PendingLoadTask();
  // Cleared only while the slot is still this task's own. A newer request may have taken it during
  // the load, and wiping that would hide the newer task from those that come after.
  if (pending == this) {
    CoreLogger::LogDebug(Log, "resetting pending load from {0} to null", Name());
    _sceneManager->SetPendingLoadTask(nullptr);
  } else if (pending) {
    CoreLogger::LogError(Log, "{0}: no need to reset pending since it is already somebody else: {1}", Name(),
                         pending->Name());
  } else {
    CoreLogger::LogError(Log, "{0}: pending load is null!", Name());
  }
}

}  // namespace Quillo
