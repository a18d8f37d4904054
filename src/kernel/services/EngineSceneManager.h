#pragma once

#include "engine/routine/Routine.h"
#include "kernel/app/NullService.h"
#include "kernel/services/ISceneManager.h"

namespace Quillo {

class ITaskFactory;

// The plain scene manager: it runs the preload actions and loads the scene. It reports the request and the start of a
// load, nothing more.
class EngineSceneManager : public NullService, public ISceneManager {
 public:
  bool asyncLoading = true;

  using ISceneManager::SwitchScene;
  void SwitchScene(const std::string& newScene, const PreloadActions& preloadActions) override;
  Engine::Ref<ITask> GetAdditiveLoader(const std::string& newScene,
                                       const Engine::Ref<Engine::GameObject>& sceneTransition,
                                       const std::vector<Engine::Ref<Engine::GameObject>>& removals) override;
  const std::vector<Engine::Ref<ITask>>& LoadActions() const override { return _loadActions; }
  void QueueLoadAction(const Engine::Ref<ITask>&) {}
  std::string PendingLoad() const override { return ""; }
  Engine::Ref<ITask> GetInitializer(const Engine::Ref<IServiceResolver>& resolver) override;

 private:
  Engine::Routine Switch(std::string newScene, PreloadActions preloadActions);

  Engine::Ref<ITaskFactory> _taskFactory;
  std::vector<Engine::Ref<ITask>> _loadActions;
};

}  // namespace Quillo
