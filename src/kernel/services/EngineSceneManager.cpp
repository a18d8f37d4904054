/*
 * Switches scenes with a routine that runs on the application's coroutine factory: it announces
 * the request, runs the preload actions, then loads the scene. With asyncLoading set, the actions
 * and the load are awaited over frames; without it the actions are stepped to their ends at once
 * and Load is called directly. Additive loads are handed out as tasks, made by the task factory
 * that GetInitializer stores, so the initializer has to be fetched first.
 */
#include "kernel/services/EngineSceneManager.h"

#include "engine/values/Format.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"
#include "kernel/app/IServiceResolver.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/services/PreloadActions.h"
#include "kernel/tasks/ITask.h"

namespace Quillo {

void EngineSceneManager::SwitchScene(const std::string& newScene, const PreloadActions& preloadActions) {
  GameApplication::Instance()->GetCoroutineFactory()->StartCoroutine(Switch(newScene, preloadActions));
}

// Both parameters are taken by value: the routine can outlive the call that started it, and
// references to the caller's arguments could dangle.
Engine::Routine EngineSceneManager::Switch(std::string newScene, PreloadActions preloadActions) {
  Engine::Scenes& scenes = Engine::TheWorld().GetScenes();
  SceneRequested.Raise(newScene);
  if (asyncLoading)
    co_await RunPreloadActions(std::move(preloadActions));
  else
    HandlePreloadActions(preloadActions);
  CoreLogger::LogNotice("EngineSceneManager", "switching to scene {0}", newScene);
  // On this path SceneLoadStarted is raised after the call to Load; on the other it is raised
  // before LoadInSteps is called.
  if (!asyncLoading) scenes.Load(newScene);
  SceneLoadStarted.Raise(newScene);
  if (asyncLoading) co_await Engine::Ref<Engine::Operation>(scenes.LoadInSteps(newScene));
}

Engine::Ref<ITask> EngineSceneManager::GetAdditiveLoader(const std::string& newScene,
                                                         const Engine::Ref<Engine::GameObject>&,
                                                         const std::vector<Engine::Ref<Engine::GameObject>>&) {
  // The load is requested here, when the loader is asked for, and not when the returned task is
  // started.
  const Engine::Ref<Engine::SceneLoad> load =
      Engine::TheWorld().GetScenes().LoadInSteps(newScene, Engine::SceneMode::Add);
  const Engine::Ref<ITask> task = _taskFactory->FromAsyncOperation(Engine::Ref<Engine::Operation>(load));
  task->SetName(Engine::Format("load scene {0}", newScene));
  return task;
}

Engine::Ref<ITask> EngineSceneManager::GetInitializer(const Engine::Ref<IServiceResolver>& resolver) {
  _taskFactory = resolver->GetTaskFactory();
  return NullService::GetInitializer(resolver);
}

}  // namespace Quillo
