/*
 * Runs tasks one after another. The enqueuing methods wrap work in a QueueTask and put it at the
 * back of a list; Run, a routine begun by ManualStart, takes the front one, starts it and looks
 * each frame whether it is done. HandleAll empties the same list at once, without that routine.
 * The lock guards the list, so tasks may be appended from another thread; _current is the task
 * that Run has taken off it.
 */
#include "kernel/tasks/TaskQueue.h"

#include "kernel/logging/CoreLogger.h"
#include "kernel/tasks/CoroutineTask.h"
#include "kernel/tasks/EnumerableAction.h"

namespace Quillo {

using Engine::Ref;

// Gets its coroutine factory, the queue, only at its start: Append may run on another thread,
// where a reference to the queue must not be counted.
class TaskQueue::QueueTask : public CoroutineTask {
 public:
  QueueTask(Ref<IEnumerableAction> action, float timeout)
      : CoroutineTask(nullptr, std::move(action)), RequestedTimeout(timeout) {}

  using CoroutineTask::Start;
  void Start(const Ref<TaskQueue>& queue) {
    _coroutineFactory = queue;
    Start(RequestedTimeout);
  }

 private:
  float RequestedTimeout;
};

void TaskQueue::Fields(Engine::Archive& fields) {
  TaskFactory::Fields(fields);
  fields("autoStart", autoStart);
}

Ref<ITask> TaskQueue::Enqueue(std::function<void()> action, const std::string& name) {
  return EnqueueRoutine([action = std::move(action)] { return EnumerableAction::WrapAction(action); }, name);
}

Ref<ITask> TaskQueue::EnqueueRoutine(RoutineFactory actionFactory, const std::string& name) {
  return Append(EnumerableAction::Create(std::move(actionFactory), 1, name), ITask::NoTimeout);
}

Ref<ITask> TaskQueue::Enqueue(const Ref<IEnumerableAction>& action) { return Append(action, ITask::NoTimeout); }

// The poller waits its turn and holds up the tasks behind it; its timeout is passed on only when
// it starts.
Ref<ITask> TaskQueue::Parallelize(std::function<bool()> poller, float timeout, const std::string& name) {
  return Append(EnumerableAction::Create([poller = std::move(poller)] { return WaitOnCondition(poller); }, 1, name),
                timeout);
}

Ref<ITask> TaskQueue::FromPredicate(std::function<bool()> poller, const std::string& name) {
  return Parallelize(std::move(poller), ITask::NoTimeout, name);
}

// Refs are counted on one thread at a time: the list takes over the only one to what another thread has made.
Ref<ITask> TaskQueue::Append(Ref<IEnumerableAction> action, float timeout) {
  auto task = Engine::Make<QueueTask>(std::move(action), timeout);
  // Has to be copied before the move below empties task. A caller on another thread gets none.
  const Ref<ITask> answer = std::this_thread::get_id() == _thread ? task : nullptr;
  const std::lock_guard lock(_lock);
  _tasks.push_back(std::move(task));
  return answer;
}

Ref<TaskQueue::QueueTask> TaskQueue::NextTask() {
  const std::lock_guard lock(_lock);
  if (_tasks.empty()) return nullptr;
  Ref<QueueTask> next = std::move(_tasks.front());
  _tasks.pop_front();
  return next;
}

int TaskQueue::Count() const {
  const std::lock_guard lock(_lock);
  return static_cast<int>(_tasks.size()) + (_current ? 1 : 0);
}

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
      // Raised again in each frame that finds the list empty.
      QueueEmpty.Raise();
      co_await Engine::NextFrame();
      continue;
    }
    CoreLogger::LogInfo(ObjectName(), "starting task...{0}", _current->Name());
    // Comes before Start, so that a task which ends within Start is still logged.
    _current->Done.Add(this, &TaskQueue::OnTaskDone);
    _current->Start(Ref<TaskQueue>(this));
    while (!IsDone(_current->State())) co_await Engine::NextFrame();
    _current = nullptr;
  }
}

void TaskQueue::OnTaskDone(TaskEnding ending) {
  CoreLogger::LogInfo(ObjectName(), "done with task {0}, result: {1}, time: {2}", _current->Name(), ending,
                      _current->DoneTime());
}

// Also takes tasks that are added meanwhile, and pays no heed to _active.
void TaskQueue::HandleAll() {
  while (const Ref<QueueTask> task = NextTask()) task->Handle();
  QueueEmpty.Raise();
}

}  // namespace Quillo
