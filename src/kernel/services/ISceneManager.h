#pragma once

// Leaves one scene for another. The events carry the scene's name.

#include <string>
#include <vector>

#include "engine/wiring/Event.h"
#include "kernel/app/IService.h"

namespace Engine {
class GameObject;
}

namespace Quillo {

class IEnumerableAction;

class ISceneManager : public virtual IService {
 public:
  using PreloadActions = std::vector<Engine::Ref<IEnumerableAction>>;

  Engine::Event<std::string> SceneRequested;
  Engine::Event<std::string> SceneLoadStarted;
  Engine::Event<std::string> SceneLoaded;
  Engine::Event<std::string> TransitionOutStarted;
  Engine::Event<std::string> TransitionOutEnded;
  Engine::Event<std::string> TransitionInStarted;
  Engine::Event<std::string> TransitionInEnded;

  // The actions run first, one after the other.
  virtual void SwitchScene(const std::string& newScene, const PreloadActions& preloadActions) = 0;
  void SwitchScene(const std::string& newScene) { SwitchScene(newScene, {}); }

  // A task that loads the scene on top of the current one, then removes the objects. The transition is a template.
  virtual Engine::Ref<ITask> GetAdditiveLoader(const std::string& sceneName,
                                               const Engine::Ref<Engine::GameObject>& sceneTransition,
                                               const std::vector<Engine::Ref<Engine::GameObject>>& removals) = 0;

  virtual const std::vector<Engine::Ref<ITask>>& LoadActions() const = 0;
  virtual std::string PendingLoad() const = 0;  // empty when no load is under way
};

}  // namespace Quillo
