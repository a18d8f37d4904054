#pragma once

#include "kernel/tasks/BaseTask.h"
#include "kernel/tasks/TaskFactory.h"

namespace Quillo {

// Runs one action as a routine, and waits as that asks. The time limit and a cancel are noticed between its steps.
class CoroutineTask : public BaseTask {
 public:
  CoroutineTask() : CoroutineTask(nullptr, nullptr) {}  // gets both with `Init`, before it starts
  CoroutineTask(Engine::Ref<ICoroutineFactory> coroutineFactory, Engine::Ref<IEnumerableAction> serialAction) {
    Init(std::move(coroutineFactory), std::move(serialAction));
  }
  void Init(Engine::Ref<ICoroutineFactory> coroutineFactory, Engine::Ref<IEnumerableAction> serialAction);

  TaskFactory::ExceptionHandling ExceptionHandling = TaskFactory::ExceptionHandling::ReportAsError;

  Engine::Ref<Engine::Shared> Result() const override { return _result; }

  using BaseTask::Start;
  void Start(float timeout = NoTimeout) override;
  using BaseTask::Cancel;
  void Cancel() override { _cancelRequested = true; }
  TaskEnding Handle() override;
  float Progress() const override;
  std::string ToString() const;  // "[Task: Routine=dressing, State=Started]"
  float DoneTime() const { return _doneTime; }
  float WorkTime() const { return _doneTime - _startTime; }

 protected:
  void InvokeResultSet() { ResultSet.Raise(_result); }

  Engine::Ref<Engine::Shared> _result;  // set by subclasses
  Engine::Ref<ICoroutineFactory> _coroutineFactory;

 private:
  Engine::Routine Controller();
  bool Step(Engine::Routine& work);  // false when it failed
  void Report(const std::string& error);
  void End(TaskEnding ending);

  Engine::Ref<IEnumerableAction> _serialAction;
  int _countIterations = 0;
  float _doneTime = 0;
  float _timeout = std::numeric_limits<float>::max();  // game time
  bool _cancelRequested = false;
  bool _raising = false;
};

}  // namespace Quillo
