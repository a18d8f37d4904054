#include "kernel/tasks/AsyncOperationTask.h"

#include "engine/world/World.h"

namespace Quillo {

AsyncOperationTask::AsyncOperationTask(ITaskFactory::OperationFactory operationFactory, const std::string& name)
    : _operationFactory(std::move(operationFactory)) {
  _name = name;
}

Engine::Routine AsyncOperationTask::Controller() {
  const Engine::Ref<Engine::Operation> operation = _operationFactory();
  if (!operation) co_return InvokeDone(TaskEnding::Exception);  // the engine has refused it
  const double start = Engine::RealTime();
  do {
    if (_timeout >= 0 && Engine::RealTime() - start >= _timeout) co_return InvokeDone(TaskEnding::Timeout);
    co_await Engine::NextFrame();
  } while (!operation->Done());
}

// Operations go on only between frames, so there is nothing to wait for inside the call.
TaskEnding AsyncOperationTask::Handle() {
  const Engine::Ref<Engine::Operation> operation = _operationFactory();
  return operation && operation->Done() ? TaskEnding::Done : TaskEnding::Timeout;
}

}  // namespace Quillo
