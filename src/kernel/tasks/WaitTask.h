#pragma once

#include "kernel/tasks/BaseTask.h"
#include "kernel/tasks/ICoroutineFactory.h"

namespace Quillo {

// Waits so many game seconds, then so many frames. It knows no time limit and cannot be cancelled.
class WaitTask : public BaseTask {
 public:
  WaitTask(Engine::Ref<ICoroutineFactory> coroutineFactory, float time, int frames)
      : _time(time), _frames(frames), _coroutineFactory(std::move(coroutineFactory)) {}

  using BaseTask::Start;
  void Start(float timeout = NoTimeout) override;
  using BaseTask::Cancel;
  void Cancel() override {}
  TaskEnding Handle() override;
  float Progress() const override;

 private:
  Engine::Routine Wait();

  float _time;
  int _frames;
  Engine::Ref<ICoroutineFactory> _coroutineFactory;
};

}  // namespace Quillo
