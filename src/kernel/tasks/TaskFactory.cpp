/*
 * Builds the different kinds of task and ties them to this factory where they need an object to
 * run on. Predicates, parallel groups and plain routines become actions and end up in the last
 * FromEnumerableAction, which makes a CoroutineTask. Serial groups, waiters and engine operations
 * have task classes of their own.
 */
#include "kernel/tasks/TaskFactory.h"

#include <algorithm>

#include "engine/values/Format.h"
#include "engine/world/World.h"
#include "kernel/tasks/AsyncOperationTask.h"
#include "kernel/tasks/CoroutineTask.h"
#include "kernel/tasks/EnumerableAction.h"
#include "kernel/tasks/SerializedTask.h"
#include "kernel/tasks/WaitTask.h"

namespace Quillo {

using Engine::Make;
using Engine::Ref;

namespace {

// True for an empty list, so a parallel group without tasks ends in its first step.
bool AllEnded(const std::vector<Ref<ITask>>& tasks) {
  return std::ranges::all_of(tasks, [](const Ref<ITask>& task) { return IsDone(task->State()); });
}

// Until the last one has ended, but a frame at most, so that a time limit or a cancel is noticed.
struct WaitForAll : Engine::Operation {
  explicit WaitForAll(std::vector<Ref<ITask>> tasks) : tasks(std::move(tasks)) {}
  bool Done() const override { return AllEnded(tasks) || Engine::TheWorld().GetClock().frame > begun; }

  std::vector<Ref<ITask>> tasks;
  // Taken when the object is made, so each round of waiting needs a new one. Made in frame 100, it
  // is done by frame 101 at the latest.
  std::int64_t begun = Engine::TheWorld().GetClock().frame;
};

}  // namespace

void TaskFactory::Fields(Engine::Archive& fields) {
  CoroutineFactory::Fields(fields);
  fields("exceptionHandling", exceptionHandling);
}

Ref<ITask> TaskFactory::FromPredicate(std::function<bool()> poller, const std::string& name) {
  return FromEnumerableAction(EnumerableAction::Create([poller = std::move(poller)] { return WaitOnCondition(poller); },
                                                       EnumerableAction::OpenEnd, name));
}

Ref<ITask> TaskFactory::FromAsyncOperation(const OperationFactory& operationFactory) {
  return Make<AsyncOperationTask>(operationFactory, "");
}

Ref<ITask> TaskFactory::FromAsyncOperation(const Ref<Engine::Operation>& operation) {
  return Make<AsyncOperationTask>([operation] { return operation; }, "");
}

// The condition holds at the first poll, which happens inside Start. Listeners must therefore be
// added before the start, as the Start overload with a callback does.
Ref<ITask> TaskFactory::NullTask() {
  return FromPredicate([] { return true; }, "NullTask");
}

Ref<ITask> TaskFactory::GetWaiter(float time, int frames) {
  return Make<WaitTask>(Ref<TaskFactory>(this), time, frames);
}

Ref<ITask> TaskFactory::Serialize(std::vector<Ref<ITask>> tasks) {
  return Make<SerializedTask>(Ref<TaskFactory>(this), std::move(tasks));
}

Ref<ITask> TaskFactory::Parallelize(std::vector<Ref<ITask>> tasks) {
  // Read before the list is moved into the lambda below. It also serves as the estimate of steps,
  // not of finished tasks: with 4 tasks, progress reads 0.5 at the second iteration, however many
  // have ended.
  const int count = static_cast<int>(tasks.size());
  return FromEnumerableAction(EnumerableAction::Create([tasks = std::move(tasks)] { return StartParallelTasks(tasks); },
                                                       count, Engine::Format("parallelization of {0} tasks", count)));
}

Ref<ITask> TaskFactory::FromEnumerableAction(const RoutineFactory& actionFactory) {
  return FromEnumerableAction(EnumerableAction::Create(actionFactory));
}

Ref<ITask> TaskFactory::FromEnumerableAction(const Ref<IEnumerableAction>& action) {
  const Ref<CoroutineTask> task = Make<CoroutineTask>(Ref<TaskFactory>(this), action);
  // Copied once, so a later change of the factory's setting affects only tasks made after it.
  task->ExceptionHandling = exceptionHandling;
  return task;
}

Engine::Routine TaskFactory::WaitOnCondition(std::function<bool()> poller) {
  while (!poller()) co_await Engine::NextFrame();
}

Engine::Routine TaskFactory::StartParallelTasks(std::vector<Ref<ITask>> tasks) {
  // Tasks may end within their start; if all do, the loop below never waits.
  for (const Ref<ITask>& task : tasks) task->Start();
  while (!AllEnded(tasks)) co_await Ref<Engine::Operation>(Make<WaitForAll>(tasks));
}

}  // namespace Quillo
