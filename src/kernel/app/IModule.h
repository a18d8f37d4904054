#pragma once

#include "engine/world/Ref.h"

namespace Quillo {

class IModuleContainer;
class ITask;

// A part of the kernel that stands on the application object. Its stage says when it is initialised.
class IModule {
 public:
  virtual ~IModule() = default;

  virtual Engine::Ref<ITask> GetInitializer(const Engine::Ref<IModuleContainer>& moduleContainer) = 0;
  virtual void StartModule() = 0;
  virtual void StopModule() = 0;
  virtual void Terminate() = 0;
  virtual void UpdateModule(float timeDelta) = 0;
  virtual int Stage() const = 0;

  // Whether there is no game without it.
  virtual bool IsEssential() const { return false; }
};

}  // namespace Quillo
