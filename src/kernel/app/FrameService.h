#pragma once

#include "engine/world/Component.h"
#include "kernel/app/IServiceResolver.h"

namespace Quillo {

// The base of services that are components of the application's template.
class FrameService : public Engine::Component, public virtual IService {
 public:
  Engine::Ref<ITask> GetInitializer(const Engine::Ref<IServiceResolver>& resolver) override;

 protected:
  // Brings the service up, over as many frames as it needs.
  virtual Engine::Routine InitService(Engine::Ref<IServiceResolver> resolver);

  Engine::Ref<ITaskFactory> _taskFactory;
};

}  // namespace Quillo
