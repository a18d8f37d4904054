#pragma once

#include <limits>

#include "kernel/tasks/BaseTask.h"
#include "kernel/tasks/ICoroutineFactory.h"

namespace Quillo {

// Runs other tasks one after the other, whatever their endings, with one time limit in real seconds for all.
class SerializedTask : public BaseTask {
 public:
  SerializedTask(Engine::Ref<ICoroutineFactory> coroutineFactory, std::vector<Engine::Ref<ITask>> tasks);

  using BaseTask::Start;
  void Start(float timeout = NoTimeout) override;
  using BaseTask::Cancel;
  void Cancel() override { _cancel = true; }
  TaskEnding Handle() override;

 private:
  Engine::Routine Controller();

  std::vector<Engine::Ref<ITask>> _tasks;
  Engine::Ref<ICoroutineFactory> _coroutineFactory;
  bool _cancel = false;
  double _deadLine = std::numeric_limits<double>::max();
};

}  // namespace Quillo
