#pragma once

#include "kernel/tasks/BaseTask.h"
#include "kernel/tasks/ITaskFactory.h"

namespace Quillo {

// The base of tasks whose work is a routine of their own.
class ControllerTask : public BaseTask {
 public:
  ControllerTask();  // runs on the application
  explicit ControllerTask(Engine::Ref<ITaskFactory> taskFactory) : _taskFactory(std::move(taskFactory)) {}

  Engine::Event<> Starting;

  using BaseTask::Start;
  void Start(float timeout = NoTimeout) override;
  TaskEnding Handle() override;

 protected:
  virtual Engine::Routine Controller() = 0;
  void InvokeStarting();

  // The work as it runs: in seconds of the real clock.
  float _timeout = NoTimeout;

 private:
  Engine::Ref<ITaskFactory> _taskFactory;
};

}  // namespace Quillo
