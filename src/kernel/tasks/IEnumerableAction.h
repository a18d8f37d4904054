#pragma once

// A named piece of work that can be run more than once: each run is a routine of its own.

#include <functional>
#include <string>

#include "engine/routine/Routine.h"
#include "engine/wiring/Event.h"

namespace Quillo {

// Makes a new routine each time.
using RoutineFactory = std::function<Engine::Routine()>;

class IEnumerableAction : public Engine::Shared {
 public:
  Engine::Event<Engine::Ref<Engine::Shared>> ResultSet;  // raised in the step in which a run ends

  virtual Engine::Routine Run() = 0;
  template <class Owner, class Callback>
  Engine::Routine Run(Owner* owner, Callback callback) {
    ResultSet.Add(owner, std::move(callback));
    return Run();
  }
  virtual float EstimateProgress(int iteration) const = 0;
  virtual const std::string& Name() const = 0;
};

}  // namespace Quillo
