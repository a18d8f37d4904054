#pragma once

// Makes tasks that run on the factory's own object. Whoever gets one starts it, unless it comes from a queue.

#include <vector>

#include "kernel/tasks/IEnumerableAction.h"

namespace Quillo {

class ITask;

class ITaskFactory {
 public:
  using OperationFactory = std::function<Engine::Ref<Engine::Operation>()>;

  virtual ~ITaskFactory() = default;

  virtual Engine::Ref<ITask> FromPredicate(std::function<bool()> poller, const std::string& name) = 0;
  virtual Engine::Ref<ITask> FromAsyncOperation(const OperationFactory& operationFactory) = 0;
  virtual Engine::Ref<ITask> FromAsyncOperation(const Engine::Ref<Engine::Operation>& operation) = 0;
  virtual Engine::Ref<ITask> NullTask() = 0;
  virtual Engine::Ref<ITask> GetWaiter(float time, int frames) = 0;
  virtual Engine::Ref<ITask> Serialize(std::vector<Engine::Ref<ITask>> tasks) = 0;
  virtual Engine::Ref<ITask> Parallelize(std::vector<Engine::Ref<ITask>> tasks) = 0;
  virtual Engine::Ref<ITask> FromEnumerableAction(const RoutineFactory& actionFactory) = 0;
  virtual Engine::Ref<ITask> FromEnumerableAction(const Engine::Ref<IEnumerableAction>& action) = 0;
};

}  // namespace Quillo
