#pragma once

#include "engine/world/Ref.h"

namespace Quillo {

class ITask;
class IServiceResolver;

// What a service interface derives from, always virtually: one object may serve several.
class IService {
 public:
  virtual ~IService() = default;

  // The task that brings the provider into service. Only the ending `Done` is a success.
  virtual Engine::Ref<ITask> GetInitializer(const Engine::Ref<IServiceResolver>& resolver) = 0;
};

}  // namespace Quillo
