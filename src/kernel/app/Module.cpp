/*
 * Hands out a module's initializer as a task around its ModuleInitializer routine, storing the
 * container and resolver first so that the routine can use both.
 */
#include "kernel/app/Module.h"

#include "kernel/app/IModuleContainer.h"
#include "kernel/app/IServiceResolver.h"

namespace Quillo {

Engine::Ref<ITask> Module::GetInitializer(const Engine::Ref<IModuleContainer>& moduleContainer) {
  _moduleContainer = moduleContainer;
  _serviceResolver = moduleContainer->GetServiceResolver();
  return FromEnumerableAction([this] { return ModuleInitializer(); });
}

void Module::Fields(Engine::Archive& fields) {
  TaskFactory::Fields(fields);
  fields("loadingStage", loadingStage);
}

}  // namespace Quillo
