#include "start/SceneManagerEvents.h"

#include "engine/device/Logger.h"
#include "engine/world/Resources.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"
#include "kernel/app/IApplicationEvents.h"
#include "kernel/app/IServiceResolver.h"
#include "kernel/signals/LifecycleSignals.h"
#include "services/ICrashTools.h"
#include "ui/scenes/SceneManager.h"

namespace Quillo {

void SceneManagerEvents::Wire(Engine::Injector& from) {
  from.Into(sceneLoadedSignal, firstSceneLoadedSignal, gamePausedSignal, gameQuitSignal, crashTools, logger);
}

void SceneManagerEvents::SetUp() {
  logger->Log("SceneManagerEvents", "Init");
  crashReport_ = Engine::LoadResource<Engine::GameObject>("Debug/OnSceneUnloadCrashToolsImpl");
  const Engine::Ref<IGameApplication> application = GameApplication::Instance();
  sceneManager_ = application->GetServiceResolver()->Get<ISceneManager>();

  Engine::TheWorld().GetScenes().onLoaded.Add(this, &SceneManagerEvents::OnSceneLoaded);
  sceneManager_->SceneLoaded.Add(this, &SceneManagerEvents::OnFirstSceneLoaded);
  application->ApplicationEvents()->Paused.Add(this, [this] { gamePausedSignal->Dispatch(); });
  application->ApplicationEvents()->Quit.Add(this, [this] { gameQuitSignal->Dispatch(); });
}

void SceneManagerEvents::OnSceneLoaded(const std::string& scene, Engine::SceneMode) {
  crashTools->AddBreadCrumb("On scene loaded: " + scene);
  sceneLoadedSignal->Dispatch(scene);
  if (crashReport_) Engine::Instantiate(crashReport_);
}

void SceneManagerEvents::OnFirstSceneLoaded(const std::string& scene) {
  SceneManager::LogTestEvent("3_1");
  crashTools->AddBreadCrumb("On FIRST scene loaded: " + scene);
  firstSceneLoadedSignal->Dispatch(scene);
  sceneManager_->SceneLoaded.Remove(this, &SceneManagerEvents::OnFirstSceneLoaded);
  SceneManager::LogTestEvent("3_2");
}

}  // namespace Quillo
