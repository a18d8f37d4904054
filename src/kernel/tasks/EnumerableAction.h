#pragma once

// Makes actions, and combines routines: one after the other, or side by side. Combinations take and give factories, so
// that the same work can be run again.

#include <limits>
#include <vector>

#include "kernel/tasks/IEnumerableAction.h"

namespace Quillo {

class EnumerableAction {
 public:
  using Result = Engine::Ref<Engine::Shared>;
  using Actions = std::vector<Engine::Ref<IEnumerableAction>>;
  static constexpr int OpenEnd = std::numeric_limits<int>::max();  // steps of work whose length nobody knows

  class Action : public IEnumerableAction {
   public:
    Action(RoutineFactory actionFactory, std::function<Result()> resultGetter, int estimatedIterations,
           std::string name);

    using IEnumerableAction::Run;
    Engine::Routine Run() override;
    float EstimateProgress(int iteration) const override;
    const std::string& Name() const override { return _name; }

   private:
    Engine::Routine Finish(Engine::Routine work);

    RoutineFactory _actionFactory;
    std::function<Result()> _resultGetter;
    int _estimatedIterations;
    std::string _name;
  };

  static const Engine::Ref<IEnumerableAction>& Null();
  static Engine::Ref<IEnumerableAction> Create(RoutineFactory actionFactory, int estimatedIterations = OpenEnd,
                                               const std::string& name = "");
  static Engine::Ref<IEnumerableAction> Create(RoutineFactory actionFactory, std::function<Result()> resultGetter);
  static Engine::Ref<IEnumerableAction> Create(RoutineFactory actionFactory, std::function<Result()> resultGetter,
                                               int estimatedIterations, const std::string& name = "<unkonwn>");
  static Engine::Ref<IEnumerableAction> FromAction(std::function<void()> action);
  static Engine::Ref<IEnumerableAction> FromPredicate(std::function<bool()> predicate);

  static Engine::Routine WrapAction(std::function<void()> action);  // runs it in the first step
  static Engine::Routine NullAction();
  // Ends after so many game seconds all the same, unless they are below 0.
  static Engine::Routine WaitForPredicate(std::function<bool()> predicate, float timeout);
  static Engine::Routine FromActions(std::vector<std::function<void()>> actions);  // one each frame

  // The waits of each routine are honoured, and no frame passes between them.
  static RoutineFactory Serialize(std::vector<RoutineFactory> factories);
  static Engine::Ref<IEnumerableAction> Serialize(Actions actions);
  static RoutineFactory Concat(RoutineFactory first, RoutineFactory second);
  static Engine::Ref<IEnumerableAction> Concat(Engine::Ref<IEnumerableAction> first,
                                               Engine::Ref<IEnumerableAction> second);

  // Each is stepped once a frame, whatever it waits for. Ends one frame after the last of them.
  static RoutineFactory Parallelize(std::vector<RoutineFactory> factories);
  static RoutineFactory ParallelizeExpanded(std::vector<RoutineFactory> factories) { return Parallelize(factories); }
};

}  // namespace Quillo
