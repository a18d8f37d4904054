#include "ui/scenes/SceneManager.h"

#include "engine/values/Format.h"
#include "engine/world/RunState.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/logging/LoggerModules.h"
#include "services/kit/QOPAnalytics.h"
#include "ui/scenes/SceneController.h"
#include "ui/scenes/SceneLoaderTask.h"
#include "ui/scenes/SceneTransition.h"

namespace Quillo {
namespace {

int mTestEventIndex = 0;
const Engine::ResetsWithRun resets([] { mTestEventIndex = 0; });

std::string CurrentScene() {
  const Engine::Ref<ISceneController> controller = SceneController::Current();
  return controller ? controller->SceneName() : "<unknown>";
}

}  // namespace

void SceneManager::Fields(Engine::Archive& fields) {
  FrameService::Fields(fields);
  fields("defaultSceneTransition", defaultSceneTransition);
  fields("sceneMapping", sceneMapping)("sceneUnloadTimeout", sceneUnloadTimeout)("asyncLoading", asyncLoading);
  fields("asyncPreloading", asyncPreloading)("additiveLoaderWatermark", additiveLoaderWatermark);
  fields("additiveLoaderDelay", additiveLoaderDelay);
}

std::string SceneManager::Mapped(const std::string& sceneName) const {
  std::string mapped = sceneName;
  for (const StringPair& pair : sceneMapping)
    if (pair.First == sceneName) mapped = pair.Second;  // the last one counts
  return mapped;
}

void SceneManager::SwitchScene(const std::string& newScene, const PreloadActions& preloadActions) {
  LogTestEvent("2_1");
  const std::string scene = Mapped(newScene);
  CoreLogger::LogDebug(LoggerModules::SceneManager, "requested scene {0} (mapped to {1})", newScene, scene);
  SceneRequested.Raise(scene);
  GetLoader(scene, defaultSceneTransition, preloadActions)->Start();
}

Engine::Ref<SceneLoaderTask> SceneManager::GetLoader(const std::string& sceneName,
                                                     const Engine::Ref<Engine::GameObject>& sceneTransition,
                                                     const PreloadActions& preloadActions) {
  LogTestEvent("2_2");
  const auto loader = Engine::Make<SceneLoaderTask>(
      this, sceneName, sceneTransition ? sceneTransition : defaultSceneTransition, preloadActions);
  loader->SceneLoadStarted.Add(this, [this, sceneName] { SceneLoadStarted.Raise(sceneName); });
  loader->Done.Add(this, [this, sceneName](TaskEnding ending) {
    LogTestEvent("2_3");
    if (!IsOk(ending)) return;
    LogTestEvent("2_4");
    CoreLogger::LogDebug(LoggerModules::SceneManager, "loaded scene {0}", sceneName);
    SceneLoaded.Raise(sceneName);
  });
  return loader;
}

Engine::Ref<ITask> SceneManager::GetAdditiveLoader(const std::string& sceneName,
                                                   const Engine::Ref<Engine::GameObject>& sceneTransition,
                                                   const std::vector<Engine::Ref<Engine::GameObject>>&) {
  CoreLogger::LogWarning("additive loading is an unsupported action");
  return Engine::Make<SceneLoaderTask>(this, sceneName, sceneTransition ? sceneTransition : defaultSceneTransition,
                                       PreloadActions());
}

std::string SceneManager::PendingLoad() const {
  const auto loader = _pendingLoad.As<ISceneLoaderTask>();
  return loader ? loader->SceneName() : "";
}

void SceneManager::SetPendingLoadTask(const Engine::Ref<ITask>& task) { _pendingLoad = task; }

Engine::Routine SceneManager::WaitForPending(std::string waiting, Engine::Ref<ITask> pending) {
  CoreLogger::LogNotice(LoggerModules::SceneManager, "{0}: waiting on loader {1}...", waiting, pending->Name());
  while (!IsDone(pending->State())) co_await Engine::NextFrame();
  CoreLogger::LogNotice(LoggerModules::SceneManager, "{0}: waiting on loader {1} done!", waiting, pending->Name());
}

void SceneManager::HookTransition(const Engine::Ref<SceneTransition>& transition) {
  if (!transition) return;
  transition->StartTransitionOut.Add(this, &SceneManager::OnTransitionOutStarted);
  transition->StartTransitionIn.Add(this, &SceneManager::OnTransitionInStarted);
  transition->EndTransitionOut.Add(this, &SceneManager::OnTransitionOutEnded);
  transition->EndTransitionIn.Add(this, &SceneManager::OnTransitionInEnded);
}

void SceneManager::UnhookTransition(const Engine::Ref<SceneTransition>& transition) {
  transition->StartTransitionOut.Remove(this, &SceneManager::OnTransitionOutStarted);
  transition->StartTransitionIn.Remove(this, &SceneManager::OnTransitionInStarted);
  transition->EndTransitionOut.Remove(this, &SceneManager::OnTransitionOutEnded);
  transition->EndTransitionIn.Remove(this, &SceneManager::OnTransitionInEnded);
}

void SceneManager::OnTransitionOutStarted(const Engine::Ref<SceneTransition>&) {
  CoreLogger::LogInfo(LoggerModules::SceneManager, "scene manager received start transition out event");
  TransitionOutStarted.Raise(CurrentScene());
}

void SceneManager::OnTransitionInStarted(const Engine::Ref<SceneTransition>&) {
  CoreLogger::LogInfo(LoggerModules::SceneManager, "scene manager received start transition in event");
  TransitionInStarted.Raise(CurrentScene());
}

void SceneManager::OnTransitionOutEnded(const Engine::Ref<SceneTransition>&) {
  CoreLogger::LogInfo(LoggerModules::SceneManager, "scene manager received end transition out event");
  TransitionOutEnded.Raise(CurrentScene());
}

void SceneManager::OnTransitionInEnded(const Engine::Ref<SceneTransition>& transition) {
  CoreLogger::LogInfo(LoggerModules::SceneManager, "scene manager received end transition in event");
  TransitionInEnded.Raise(CurrentScene());
  UnhookTransition(transition);
}

void SceneManager::LogTestEvent(const std::string& pStr) {
  QOPAnalytics::LogEvent(6, "monetizationProfile", {{"adName", Engine::Format("{0} - {1}", mTestEventIndex++, pStr)}},
                         false, false);
}

}  // namespace Quillo
