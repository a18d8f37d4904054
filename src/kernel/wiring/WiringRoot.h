#pragma once

#include "engine/wiring/View.h"
#include "kernel/app/IModule.h"
#include "kernel/tasks/TaskFactory.h"

namespace Quillo {

class GameRoot;
class MainContext;

// The kernel module that wires the game: it makes the contexts, and sends the start signal at the end of that frame.
class WiringRoot : public TaskFactory, public IModule, public Engine::IContextView {
 public:
  Engine::Ref<ITask> GetInitializer(const Engine::Ref<IModuleContainer>& moduleContainer) override;
  void StartModule() override;
  void StopModule() override {}
  void Terminate() override {}
  void UpdateModule(float) override {}
  int Stage() const override { return 1; }
  bool IsEssential() const override { return true; }

  const Engine::Ref<GameRoot>& GetGameRoot() const { return _gameRoot; }
  const Engine::Ref<MainContext>& GetMainContext() const { return _mainContext; }
  Engine::Ref<Engine::Context> GetContext() const override;

  // Whether the start-up commands still have something to do. One that fails ends them.
  bool IsStarting() const;

  void WhenDestroyed() override;

 private:
  Engine::Routine SendStartSignal();

  Engine::Ref<GameRoot> _gameRoot;
  Engine::Ref<MainContext> _mainContext;
  Engine::Ref<IModuleContainer> _moduleContainer;
  bool _startSignalSent = false;
};

}  // namespace Quillo
