#pragma once

#include "kernel/tasks/ControllerTask.h"

namespace Quillo {

// Waits for an operation of the engine, such as the load of a scene. The time limit counts real seconds; 0 is one too.
class AsyncOperationTask : public ControllerTask {
 public:
  AsyncOperationTask(ITaskFactory::OperationFactory operationFactory, const std::string& name);

  using BaseTask::Cancel;
  void Cancel() override {}  // an operation cannot be stopped
  TaskEnding Handle() override;

 protected:
  Engine::Routine Controller() override;

 private:
  ITaskFactory::OperationFactory _operationFactory;
};

}  // namespace Quillo
