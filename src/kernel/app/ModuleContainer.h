#pragma once

#include <typeindex>

#include "engine/values/OrderedMap.h"
#include "engine/world/GameObject.h"
#include "kernel/app/IModuleContainer.h"

namespace Quillo {

class ITask;

// Initialises the modules that stand on the application object or below, stage by stage, and starts them all at once.
// One of each class counts.
class ModuleContainer : public Engine::Shared, public IModuleContainer {
 public:
  using Modules = Engine::OrderedMap<std::type_index, Found>;

  ModuleContainer(const Engine::GameObject& owner, Engine::Ref<ITaskFactory> taskFactory,
                  Engine::Ref<IServiceResolver> serviceResolver);

  // The modules of a range of stages, inside the call or over frames. The handler is told when all have ended.
  void Init(int fromStage, int toStage);
  void Init(int fromStage, int toStage, std::function<void()> handler);

  void Start();
  void Stop();

  const Modules& GetModules() const { return _modules; }  // those that are initialised

  using IModuleContainer::Get;
  Found Get(const std::type_info& moduleClass) override;
  void Get(const std::type_info& moduleClass, Handler handler) override;
  Engine::Ref<IServiceResolver> GetServiceResolver() const override { return _serviceResolver; }
  Engine::Ref<ITaskFactory> GetTaskFactory() const override { return _taskFactory; }
  std::string FailedEssential() const;  // the class of one without which there is no game

 private:
  std::vector<Found> AvailableIn(int fromStage, int toStage) const;
  Engine::Ref<ITask> InitializerOf(const Found& module);  // none, and the module has failed
  TaskEnding InitNow(const Found& module);
  bool File(const Found& module, TaskEnding ending);  // whether it can be used
  void StartLate(const Found& module);

  Modules _modules;
  Modules _availableModules;
  Modules _failedModules;
  Engine::OrderedMap<std::type_index, Engine::Ref<ITask>> _modulesInInitState;
  bool _started = false;
  bool _stopped = false;
  Engine::Ref<ITaskFactory> _taskFactory;
  Engine::Ref<IServiceResolver> _serviceResolver;
};

}  // namespace Quillo
