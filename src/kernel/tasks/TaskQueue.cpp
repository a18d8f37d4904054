#include "kernel/tasks/TaskQueue.h"

#include "kernel/logging/CoreLogger.h"
#include "kernel/tasks/CoroutineTask.h"
#include "kernel/tasks/EnumerableAction.h"

namespace Quillo {

using Engine::Ref;

class TaskQueue::QueueTask : public CoroutineTask {
 public:
  using CoroutineTask::CoroutineTask;
  float RequestedTimeout = NoTimeout;
};

void TaskQueue::Fields(Engine::Archive& fields) {
  TaskFactory::Fields(fields);
  fields("autoStart", autoStart);
}

Ref<ITask> TaskQueue::Enqueue(std::function<void()> action, const std::string& name) {
  return EnqueueRoutine([action = std::move(action)] { return EnumerableAction::WrapAction(action); }, name);
}

Ref<ITask> TaskQueue::EnqueueRoutine(RoutineFactory actionFactory, const std::string& name) {
  return Enqueue(EnumerableAction::Create(std::move(actionFactory), 1, name));
}

Ref<ITask> TaskQueue::Enqueue(const Ref<IEnumerableAction>& action) { return Append(action, ITask::NoTimeout); }

Ref<ITask> TaskQueue::Parallelize(std::function<bool()> poller, float timeout, const std::string& name) {
  return Append(EnumerableAction::Create([poller = std::move(poller)] { return WaitOnCondition(poller); }, 1, name),
                timeout);
}

Ref<ITask> TaskQueue::FromPredicate(std::function<bool()> poller, const std::string& name) {
  return Parallelize(std::move(poller), ITask::NoTimeout, name);
}

Ref<ITask> TaskQueue::Append(const Ref<IEnumerableAction>& action, float timeout) {
  const auto task = Engine::Make<QueueTask>(Ref<TaskQueue>(this), action);
  task->RequestedTimeout = timeout;
  _tasks.push_back(task);
  return task;
}

Ref<TaskQueue::QueueTask> TaskQueue::NextTask() {
  if (_tasks.empty()) return nullptr;
  const Ref<QueueTask> next = _tasks.front();
  _tasks.pop_front();
  return next;
}

int TaskQueue::Count() const { return static_cast<int>(_tasks.size()) + (_current ? 1 : 0); }

void TaskQueue::Start() {
  if (autoStart) ManualStart();
}

void TaskQueue::ManualStart() {
  if (_running) return CoreLogger::LogNotice(ObjectName(), "TaskQueue.ManualStart called when queue already handling!");
  StartRoutine(Run());
}

Engine::Routine TaskQueue::Run() {
  _running = true;
  while (true) {
    while (!_active) co_await Engine::NextFrame();
    _current = NextTask();
    if (!_current) {
      QueueEmpty.Raise();
      co_await Engine::NextFrame();
      continue;
    }
    CoreLogger::LogInfo(ObjectName(), "starting task...{0}", _current->Name());
    _current->Start(this, &TaskQueue::OnTaskDone, _current->RequestedTimeout);
    while (!IsDone(_current->State())) co_await Engine::NextFrame();
    _current = nullptr;
  }
}

void TaskQueue::OnTaskDone(TaskEnding ending) {
  CoreLogger::LogInfo(ObjectName(), "done with task {0}, result: {1}, time: {2}", _current->Name(), ending,
                      _current->DoneTime());
}

void TaskQueue::HandleAll() {
  while (const Ref<QueueTask> task = NextTask()) task->Handle();
  QueueEmpty.Raise();
}

}  // namespace Quillo
