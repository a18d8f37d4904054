#pragma once

#include "kernel/app/FrameService.h"
#include "kernel/services/ISceneManager.h"
#include "kernel/util/Pair.h"

namespace Quillo {

class SceneLoaderTask;
class SceneTransition;

// The full scene manager, a component of the application's template. At most one load is under way, the old scene gets
// the time to finish its exits, and a transition may cover the change.
class SceneManager : public FrameService, public ISceneManager {
 public:
  Engine::Ref<Engine::GameObject> defaultSceneTransition;  // the template of a SceneTransition
  std::vector<StringPair> sceneMapping;                    // the name asked for, and the scene's own
  float sceneUnloadTimeout = 5;                            // real seconds that the old scene may take
  bool asyncLoading = false;
  bool asyncPreloading = true;
  float additiveLoaderWatermark = 0.9f;  // what additive loaders go by
  float additiveLoaderDelay = 1;

  using ISceneManager::SwitchScene;
  void SwitchScene(const std::string& newScene, const PreloadActions& preloadActions) override;
  Engine::Ref<SceneLoaderTask> GetLoader(const std::string& sceneName,
                                         const Engine::Ref<Engine::GameObject>& sceneTransition,
                                         const PreloadActions& preloadActions);

  // Not offered: answers a task that replaces the current scene.
  Engine::Ref<ITask> GetAdditiveLoader(const std::string& sceneName,
                                       const Engine::Ref<Engine::GameObject>& sceneTransition,
                                       const std::vector<Engine::Ref<Engine::GameObject>>& removals) override;

  const std::vector<Engine::Ref<ITask>>& LoadActions() const override { return _loadActions; }
  void QueueLoadAction(const Engine::Ref<ITask>& action) { _loadActions.push_back(action); }
  std::string PendingLoad() const override;

  // Another load waits for it.
  const Engine::Ref<ITask>& PendingLoadTask() const { return _pendingLoad; }
  void SetPendingLoadTask(const Engine::Ref<ITask>& task);
  static Engine::Routine WaitForPending(std::string waiting, Engine::Ref<ITask> pending);

  // Hands on what the transition tells, until it has ended.
  void HookTransition(const Engine::Ref<SceneTransition>& transition);
  void UnhookTransition(const Engine::Ref<SceneTransition>& transition);

  // Numbers the steps of a start for the publisher's analytics.
  static void LogTestEvent(const std::string& pStr);

  void Fields(Engine::Archive& fields) override;

 private:
  std::string Mapped(const std::string& sceneName) const;
  void OnTransitionOutStarted(const Engine::Ref<SceneTransition>& transition);
  void OnTransitionOutEnded(const Engine::Ref<SceneTransition>& transition);
  void OnTransitionInStarted(const Engine::Ref<SceneTransition>& transition);
  void OnTransitionInEnded(const Engine::Ref<SceneTransition>& transition);

  Engine::Ref<ITask> _pendingLoad;
  std::vector<Engine::Ref<ITask>> _loadActions;
};

}  // namespace Quillo
