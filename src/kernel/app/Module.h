#pragma once

#include "kernel/app/IModule.h"
#include "kernel/tasks/TaskFactory.h"

namespace Quillo {

class IServiceResolver;

// The base of the kernel's modules: components of the application's template.
class Module : public TaskFactory, public IModule {
 public:
  std::int32_t loadingStage = 0;

  Engine::Ref<ITask> GetInitializer(const Engine::Ref<IModuleContainer>& moduleContainer) override;
  void StartModule() override {}
  void StopModule() override {}
  void Terminate() override {}
  void UpdateModule(float) override {}
  int Stage() const override { return loadingStage; }

  void Fields(Engine::Archive& fields) override;

 protected:
  // Brings the module into service, over as many frames as it needs.
  virtual Engine::Routine ModuleInitializer() = 0;

  Engine::Ref<IModuleContainer> _moduleContainer;
  Engine::Ref<IServiceResolver> _serviceResolver;
};

}  // namespace Quillo
