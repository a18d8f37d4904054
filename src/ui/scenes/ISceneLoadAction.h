#pragma once

#include <string>

#include "kernel/tasks/IEnumerableAction.h"

namespace Quillo {

// What a scene loader does before it loads: it finds these on its object and below.
class ISceneLoadAction {
 public:
  virtual ~ISceneLoadAction() = default;
  virtual RoutineFactory Action() = 0;
  virtual float Progress() const = 0;
  virtual std::string Name() const = 0;
};

}  // namespace Quillo
