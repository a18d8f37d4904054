#pragma once

#include "kernel/services/ISceneManager.h"
#include "kernel/tasks/ControllerTask.h"
#include "ui/scenes/ISceneLoaderTask.h"

namespace Quillo {

class ISceneController;
class SceneManager;

// One change of scenes: it waits for the load before it, lets the old scene finish its exits, and loads the new one.
class SceneLoaderTask : public ControllerTask, public ISceneLoaderTask {
 public:
  SceneLoaderTask(Engine::Ref<SceneManager> sceneManager, std::string sceneName,
                  Engine::Ref<Engine::GameObject> sceneTransition, ISceneManager::PreloadActions preloadActions);

  Engine::Event<> SceneLoadStarted;

  const std::string& SceneName() const override { return _sceneName; }
  void Cancel() override;

 protected:
  Engine::Routine Controller() override;

 private:
  Engine::Routine ChangeScene();
  void EndPending();
  Engine::Routine LeaveOldScene();
  void InjectTransition(ISceneController& sceneController);
  Engine::Routine LoadScene();

  Engine::Ref<SceneManager> _sceneManager;
  std::string _sceneName;
  Engine::Ref<Engine::GameObject> _sceneTransition;  // a template
  ISceneManager::PreloadActions _preloadActions;
};

}  // namespace Quillo
