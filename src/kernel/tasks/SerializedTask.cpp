/*
 * Starts a list of tasks in turn from one routine, which polls the current task each frame and
 * watches the cancel flag and the common deadline meanwhile. The tasks get no time limit of their
 * own.
 */
#include "kernel/tasks/SerializedTask.h"

#include "engine/routine/Finally.h"
#include "engine/routine/Scheduler.h"
#include "engine/world/World.h"

namespace Quillo {

SerializedTask::SerializedTask(Engine::Ref<ICoroutineFactory> coroutineFactory, std::vector<Engine::Ref<ITask>> tasks)
    : _tasks(std::move(tasks)), _coroutineFactory(std::move(coroutineFactory)) {
  _name = "serialized task";
}

void SerializedTask::Start(float timeout) {
  _startTime = static_cast<float>(Engine::RealTime());
  if (timeout > 0) _deadLine = Engine::RealTime() + timeout;
  if (_coroutineFactory->StartCoroutine(Controller())->Over()) InvokeDone(TaskEnding::Cancelled);
}

Engine::Routine SerializedTask::Controller() {
  // Also runs after a normal end, so InvokeDone has to keep the first ending it gets.
  const Engine::Finally objectIsGone([this] { InvokeDone(TaskEnding::Cancelled); });
  _taskState = TaskState::Started;
  for (const Engine::Ref<ITask>& task : _tasks) {
    task->Start();
    while (!IsDone(task->State())) {
      const bool late = Engine::RealTime() > _deadLine;
      if (_cancel || late) {
        // Only asks the task to stop and does not wait for its ending. If a cancel and the
        // deadline coincide, Cancelled is reported.
        task->Cancel();
        co_return InvokeDone(_cancel ? TaskEnding::Cancelled : TaskEnding::Timeout);
      }
      co_await Engine::NextFrame();
    }
    co_await Engine::NextFrame();
  }
  InvokeDone(TaskEnding::Done);
}

TaskEnding SerializedTask::Handle() {
  Engine::Routine work = Controller();
  while (!work.Ended()) work.Step();
  return TaskEnding::Done;
}

}  // namespace Quillo
