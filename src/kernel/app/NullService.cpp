/*
 * Answers a request for an initializer with a task around EnumerableAction::NullAction, made by
 * the resolver's own task factory.
 */
#include "kernel/app/NullService.h"

#include "kernel/app/IServiceResolver.h"
#include "kernel/tasks/EnumerableAction.h"
#include "kernel/tasks/ITaskFactory.h"

namespace Quillo {

Engine::Ref<ITask> NullService::GetInitializer(const Engine::Ref<IServiceResolver>& resolver) {
  return resolver->GetTaskFactory()->FromEnumerableAction(EnumerableAction::NullAction);
}

}  // namespace Quillo
