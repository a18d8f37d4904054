/*
 * Wraps routine factories into actions that can be run repeatedly, and builds larger routines out
 * of smaller ones. The Create overloads lead to one Action, whose Run calls the factory for a
 * fresh routine and lets Finish raise the result after it. Combinations of actions are first
 * turned into factories, so each part still goes through its own Run and raises its own ResultSet.
 */
#include "kernel/tasks/EnumerableAction.h"

#include "engine/world/RunState.h"
#include "engine/world/World.h"

namespace Quillo {

using Engine::Make;
using Engine::Ref;
using Engine::Routine;

namespace {

// Takes the vector by value, because the routine outlives the call and needs its own copy across
// waits. Each factory is called only when the routine before it has ended; an empty list ends at
// once.
Routine RunInTurn(std::vector<RoutineFactory> factories) {
  for (const RoutineFactory& factory : factories) co_await factory();
}

Routine RunSideBySide(std::vector<RoutineFactory> factories) {
  std::vector<Routine> running;
  for (const RoutineFactory& factory : factories) running.push_back(factory());
  // Even an empty list costs one frame, as the wait comes before the check. If two routines need
  // one and three steps, there are three passes, and this ends in the frame after the third.
  do {
    for (Routine& routine : running) routine.Step();
    std::erase_if(running, [](const Routine& routine) { return routine.Ended(); });
    co_await Engine::NextFrame();
  } while (!running.empty());
}

RoutineFactory FactoryOf(const Ref<IEnumerableAction>& action) {
  return [action] { return action->Run(); };
}

}  // namespace

EnumerableAction::Action::Action(RoutineFactory actionFactory, std::function<Result()> resultGetter,
                                 int estimatedIterations, std::string name)
    : _actionFactory(std::move(actionFactory)),
      _resultGetter(std::move(resultGetter)),
      _estimatedIterations(estimatedIterations),
      _name(std::move(name)) {}

Routine EnumerableAction::Action::Run() { return Finish(_actionFactory()); }

// Reads its members after the work has ended, so the action must outlive the run. CoroutineTask
// and FactoryOf hold a reference for that. Without a getter the result raised is null.
Routine EnumerableAction::Action::Finish(Routine work) {
  co_await std::move(work);
  ResultSet.Raise(_resultGetter ? _resultGetter() : nullptr);
}

// Not clamped: with an estimate of 4, iteration 2 gives 0.5 and iteration 6 gives 1.5. With
// OpenEnd it stays close to 0.
float EnumerableAction::Action::EstimateProgress(int iteration) const {
  return static_cast<float>(iteration) / static_cast<float>(_estimatedIterations);
}

// All callers share this one action, and with it the listeners of its ResultSet.
const Ref<IEnumerableAction>& EnumerableAction::Null() {
  static const Ref<IEnumerableAction> null = Create(NullAction, 1, "NullAction");
  return null;
}

Ref<IEnumerableAction> EnumerableAction::Create(RoutineFactory actionFactory, int estimatedIterations,
                                                const std::string& name) {
  return Create(std::move(actionFactory), nullptr, estimatedIterations, name);
}

Ref<IEnumerableAction> EnumerableAction::Create(RoutineFactory actionFactory, std::function<Result()> resultGetter) {
  return Create(std::move(actionFactory), std::move(resultGetter), OpenEnd, "");
}

Ref<IEnumerableAction> EnumerableAction::Create(RoutineFactory actionFactory, std::function<Result()> resultGetter,
                                                int estimatedIterations, const std::string& name) {
  return Make<Action>(std::move(actionFactory), std::move(resultGetter), estimatedIterations, name);
}

Ref<IEnumerableAction> EnumerableAction::FromAction(std::function<void()> action) {
  return Create([action = std::move(action)] { return WrapAction(action); });
}

// The -1 switches the time limit off; a task around the action can still set one.
Ref<IEnumerableAction> EnumerableAction::FromPredicate(std::function<bool()> predicate) {
  return Create([predicate = std::move(predicate)] { return WaitForPredicate(predicate, -1); });
}

Routine EnumerableAction::WrapAction(std::function<void()> action) {
  action();
  co_return;
}

Routine EnumerableAction::NullAction() { co_return; }

Routine EnumerableAction::WaitForPredicate(std::function<bool()> predicate, float timeout) {
  const float start = Engine::TheWorld().Time();
  // The limit is tested before the predicate. Begun at 10 with a timeout of 2, a frame at 12 still
  // asks the predicate, and one at 12.1 ends without asking. The caller is not told which of the
  // two ended the wait.
  const auto isLate = [=] { return timeout >= 0 && Engine::TheWorld().Time() - start > timeout; };
  while (!isLate() && !predicate()) co_await Engine::NextFrame();
}

Routine EnumerableAction::FromActions(std::vector<std::function<void()>> actions) {
  for (const std::function<void()>& action : actions) {
    action();
    co_await Engine::NextFrame();
  }
}

RoutineFactory EnumerableAction::Serialize(std::vector<RoutineFactory> factories) {
  return [factories = std::move(factories)] { return RunInTurn(factories); };
}

// The combined action has no name, an open end and a null result of its own.
Ref<IEnumerableAction> EnumerableAction::Serialize(Actions actions) {
  std::vector<RoutineFactory> factories;
  for (const Ref<IEnumerableAction>& action : actions) factories.push_back(FactoryOf(action));
  return Create(Serialize(std::move(factories)));
}

RoutineFactory EnumerableAction::Concat(RoutineFactory first, RoutineFactory second) {
  return Serialize({std::move(first), std::move(second)});
}

Ref<IEnumerableAction> EnumerableAction::Concat(Ref<IEnumerableAction> first, Ref<IEnumerableAction> second) {
  return Serialize(Actions{std::move(first), std::move(second)});
}

// The returned factory keeps its list and hands a copy to each run, so it can be called again.
RoutineFactory EnumerableAction::Parallelize(std::vector<RoutineFactory> factories) {
  return [factories = std::move(factories)] { return RunSideBySide(factories); };
}

}  // namespace Quillo
