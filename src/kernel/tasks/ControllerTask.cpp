/*
 * Runs a task's Controller routine in one of two ways: Start wraps it in a task from the factory
 * and takes over that task's ending, while Handle steps it to its end within the call. The routine
 * may also report an ending itself, and since InvokeDone keeps the first, that one stands.
 */
#include "kernel/tasks/ControllerTask.h"

#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"

namespace Quillo {

// The application instance must exist before a task is made this way.
ControllerTask::ControllerTask() : ControllerTask(GameApplication::Instance()->GetTaskFactory()) {}

void ControllerTask::Start(float timeout) {
  _timeout = timeout;
  _startTime = static_cast<float>(Engine::RealTime());
  // Starting is raised before the work is even made, so its listeners run ahead of the first step
  // of Controller.
  InvokeStarting();
  const Engine::Ref<ControllerTask> self = this;  // kept until the work has reported how it ended
  const Engine::Ref<ITask> work = _taskFactory->FromEnumerableAction([self] { return self->Controller(); });
  work->Start(this, &ControllerTask::InvokeDone, timeout);
}

void ControllerTask::InvokeStarting() {
  _taskState = TaskState::Started;
  Starting.Raise();
}

TaskEnding ControllerTask::Handle() {
  Engine::Routine work = Controller();
  while (!work.Ended()) work.Step();
  // Changes nothing if the routine has already reported an ending of its own.
  InvokeDone(TaskEnding::Done);
  return TaskEnding::Done;
}

}  // namespace Quillo
