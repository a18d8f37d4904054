#include "kernel/app/FrameService.h"

#include "kernel/tasks/EnumerableAction.h"
#include "kernel/tasks/ITaskFactory.h"

namespace Quillo {

Engine::Ref<ITask> FrameService::GetInitializer(const Engine::Ref<IServiceResolver>& resolver) {
  _taskFactory = resolver->GetTaskFactory();
  return _taskFactory->FromEnumerableAction([this, resolver] { return InitService(resolver); });
}

Engine::Routine FrameService::InitService(Engine::Ref<IServiceResolver>) { return EnumerableAction::NullAction(); }

}  // namespace Quillo
