#pragma once

#include "kernel/tasks/BaseTask.h"

namespace Quillo {

// A load that is over already: starting it hands out the asset.
class ResourceLoader : public BaseTask {
 public:
  ResourceLoader(const std::string& name, Engine::Ref<Engine::Shared> resource);

  using BaseTask::Start;
  void Start(float timeout = NoTimeout) override;
  void Cancel() override;
  TaskEnding Handle() override { return TaskEnding::Done; }
  Engine::Ref<Engine::Shared> Result() const override { return _resource; }

 private:
  Engine::Ref<Engine::Shared> _resource;
};

}  // namespace Quillo
