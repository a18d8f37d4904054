#pragma once

#include "kernel/tasks/CoroutineFactory.h"
#include "kernel/tasks/ITaskFactory.h"

namespace Quillo {

// Makes tasks that run on its own object. The application, the kernel's modules and every task queue are such
// factories.
class TaskFactory : public CoroutineFactory, public ITaskFactory {
 public:
  // What an error in a task's work leads to. With Raise the task reports no ending.
  enum class ExceptionHandling : std::int32_t { ReportAsError, Ignore, Raise };
  ExceptionHandling exceptionHandling = ExceptionHandling::ReportAsError;

  Engine::Ref<ITask> FromPredicate(std::function<bool()> poller, const std::string& name) override;
  Engine::Ref<ITask> FromAsyncOperation(const OperationFactory& operationFactory) override;
  Engine::Ref<ITask> FromAsyncOperation(const Engine::Ref<Engine::Operation>& operation) override;
  Engine::Ref<ITask> NullTask() override;
  Engine::Ref<ITask> GetWaiter(float time, int frames) override;
  Engine::Ref<ITask> Serialize(std::vector<Engine::Ref<ITask>> tasks) override;
  Engine::Ref<ITask> Parallelize(std::vector<Engine::Ref<ITask>> tasks) override;
  Engine::Ref<ITask> FromEnumerableAction(const RoutineFactory& actionFactory) override;
  Engine::Ref<ITask> FromEnumerableAction(const Engine::Ref<IEnumerableAction>& action) override;

  static Engine::Routine WaitOnCondition(std::function<bool()> poller);

  // Starts them all, and ends when each has reported any ending.
  static Engine::Routine StartParallelTasks(std::vector<Engine::Ref<ITask>> tasks);

  void Fields(Engine::Archive& fields) override;
};

inline std::span<const Engine::EnumName> NamesOf(TaskFactory::ExceptionHandling) {
  return Engine::ReadNames<TaskFactory::ExceptionHandling>();
}

}  // namespace Quillo
