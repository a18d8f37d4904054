/*
 * Starts routines on the factory's own object and builds waiting on tasks out of polling: a wait
 * is a routine that tests a predicate once a frame until it holds or a real-time deadline passes.
 * The shared instance is made on first use, on an object kept across scenes, unless a factory
 * created earlier has already taken that place.
 */
#include "kernel/tasks/CoroutineFactory.h"

#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "kernel/logging/Debugger.h"
#include "kernel/tasks/ITask.h"

namespace Quillo {
namespace {

Engine::Ref<CoroutineFactory> s_instance;
// Drops the shared reference at the reset, so that the next call to Instance makes a new object
// instead of returning the old one.
const Engine::ResetsWithRun resets([] { s_instance = nullptr; });

// Both routines are running already, so awaiting them in turn takes as long as the longer one:
// with 2 and 5 seconds it ends after about 5, not 7.
Engine::Routine WaitForBoth(ICoroutineFactory::Started routine1, ICoroutineFactory::Started routine2) {
  co_await routine1;
  co_await routine2;
}

}  // namespace

Engine::Ref<CoroutineFactory> CoroutineFactory::Instance() {
  if (!s_instance) {
    const Engine::Ref<Engine::GameObject> object = Engine::GameObject::Create("CoroutineFactory");
    object->KeepAcrossScenes();
    s_instance = object->Add<CoroutineFactory>();
  }
  return s_instance;
}

void CoroutineFactory::WhenCreated() {
  // The first factory created becomes the shared one; later ones still work on their own objects
  // but do not replace it.
  if (!s_instance) s_instance = this;
}

CoroutineFactory::Started CoroutineFactory::StartCoroutine(Engine::Routine routine) {
  return StartRoutine(std::move(routine));
}

CoroutineFactory::Started CoroutineFactory::StartCoroutine(const RoutineFactory& serialAction) {
  Debugger::Assert(serialAction != nullptr, "serialAction parameter cannot be null!");
  return StartRoutine(serialAction());
}

CoroutineFactory::Started CoroutineFactory::StartCoroutine(const Engine::Ref<IEnumerableAction>& action) {
  return StartRoutine(action->Run());
}

CoroutineFactory::Started CoroutineFactory::Concat(Started routine1, Started routine2) {
  return StartRoutine(WaitForBoth(std::move(routine1), std::move(routine2)));
}

CoroutineFactory::Started CoroutineFactory::StartWait(const Engine::Ref<ITask>& task, float timeout) {
  // The timeout goes to the task alone and this wait has no limit, so it ends only when the task
  // reaches a done state. Waiting is set up before the start, so a task that ends inside Start is
  // still noticed.
  const Started waiting = Wait(task);
  task->Start(timeout);
  return waiting;
}

CoroutineFactory::Started CoroutineFactory::Wait(const Engine::Ref<ITask>& task) { return Wait(task, NoLimit); }

CoroutineFactory::Started CoroutineFactory::Wait(const Engine::Ref<ITask>& task, float timeout) {
  // The predicate holds its own reference to the task, which keeps it alive while the wait goes
  // on.
  return StartWait([task] { return IsDone(task->State()); }, timeout);
}

Engine::Routine CoroutineFactory::Wait(Poller predicate, float timeout) {
  // A timeout of 2.5 at time 10 gives the deadline 12.5, and NoLimit gives infinity, which is
  // never reached. The predicate is tested at least once; with a timeout of 0 or less the routine
  // then ends without waiting a frame. It does not tell which condition ended it, so callers with
  // a limit must check for themselves.
  const double deadline = Engine::RealTime() + timeout;
  while (!predicate() && Engine::RealTime() < deadline) co_await Engine::NextFrame();
}

CoroutineFactory::Started CoroutineFactory::StartWait(Poller predicate, float timeout) {
  return StartRoutine(Wait(std::move(predicate), timeout));
}

}  // namespace Quillo
