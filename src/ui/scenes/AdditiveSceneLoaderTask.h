#pragma once

#include <vector>

#include "kernel/tasks/ControllerTask.h"
#include "ui/scenes/ISceneLoaderTask.h"

namespace Engine {
class GameObject;
class SceneLoad;
}  // namespace Engine

namespace Quillo {

class SceneManager;
class SceneTransition;

// Loads a scene on top of the current one. It holds the new scene back until nearly all is loaded and a transition has
// covered the screen.
class AdditiveSceneLoaderTask : public ControllerTask, public ISceneLoaderTask {
 public:
  using Objects = std::vector<Engine::Ref<Engine::GameObject>>;

  AdditiveSceneLoaderTask(Engine::Ref<SceneManager> sceneManager, std::string sceneName, float additiveLoaderWatermark,
                          Engine::Ref<Engine::GameObject> sceneTransition, Objects removals, float delay);

  const std::string& SceneName() const override { return _sceneName; }
  void Cancel() override { _cancel = true; }  // heard until the watermark is reached

 protected:
  Engine::Routine Controller() override;

 private:
  Engine::Routine WaitForWatermark();
  Engine::Ref<SceneTransition> MakeTransition() const;
  void HandleRemovals();
  void ResetPending();

  Engine::Ref<SceneManager> _sceneManager;
  std::string _sceneName;
  float _additiveLoaderWatermark;
  Engine::Ref<Engine::GameObject> _sceneTransition;  // a template
  Objects _removals;
  float _delay;
  bool _cancel = false;
  Engine::Ref<Engine::SceneLoad> _operation;
};

}  // namespace Quillo
