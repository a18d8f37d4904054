#pragma once

// A scene's side of a scene change. It starts the scene when all its entries are done, and lets all its exits run
// before the next one is loaded. Entries, exits and resource libraries stand on its object or below.

#include <vector>

#include "kernel/services/IBackButtonListener.h"
#include "kernel/services/IResourceLibrary.h"
#include "kernel/services/ISceneController.h"
#include "kernel/tasks/TaskFactory.h"

namespace Quillo {

class ISceneEntry;
class ISceneExit;

class SceneController : public TaskFactory,
                        public ISceneController,
                        public IResourceLibrary,
                        public IBackButtonListener {
 public:
  Engine::Event<> SceneStarted;

  // The newest one; without any, the application stands in.
  static Engine::Ref<ISceneController> Current();

  std::string SceneName() const override;
  Engine::Ref<IDispatcher> Dispatcher() override;
  Engine::Ref<ITaskFactory> GetTaskFactory() override;
  Engine::Ref<ICoroutineFactory> GetCoroutineFactory() override;
  Engine::Transform& GetTransform() const override { return TaskFactory::GetTransform(); }

  // Refused while entries, or exits, are under way.
  bool AddEntry(const Engine::Ref<ISceneEntry>& entry);
  bool AddExit(const Engine::Ref<ISceneExit>& exit) override;

  void PrepareToUnload() override;
  bool ReadyToRun() const { return _readyToRun; }
  bool ReadyToUnload() const override { return _readyToUnload; }
  void OnSceneClosing() override;

  // From the scene's libraries, once it has started.
  using IResourceLibrary::GetResource;
  Engine::Ref<Engine::Shared> GetResource(const std::string& name, const std::type_info& type,
                                          bool isCascading) override;

  void SubscribeToBackButtonEvent() override;
  void UnSubscribeFromBackButtonEvent() override;
  bool HandleBackButtonPress() override;

  void WhenCreated() override;
  void WhenStarted() override;
  void WhenDestroyed() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine Init();
  Engine::Routine Terminate();

  bool handleBackButton = true;
  std::string sceneName;  // the engine's name for it when this is empty
  std::vector<Engine::Ref<ISceneEntry>> _pendingEntries;
  std::vector<Engine::Ref<ISceneExit>> _pendingExits;
  std::vector<Engine::Ref<IResourceLibrary>> _resourceLibraries;
  bool _readyToRun = false;
  bool _readyToUnload = false;
  bool _inEntry = false;
  bool _inExit = false;
};

}  // namespace Quillo
