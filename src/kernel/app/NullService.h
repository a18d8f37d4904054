#pragma once

#include "kernel/app/IService.h"

namespace Quillo {

// The base of services that need no start: ready at once.
class NullService : public Engine::Shared, public virtual IService {
 public:
  Engine::Ref<ITask> GetInitializer(const Engine::Ref<IServiceResolver>& resolver) override;
};

}  // namespace Quillo
