#pragma once

#include "kernel/tasks/ITask.h"

namespace Quillo {

// What all tasks keep about themselves.
class BaseTask : public ITask {
 public:
  using ITask::Cancel;
  using ITask::Start;  // overriding one form hides the other

  TaskState State() const override { return _taskState; }
  TaskEnding Ending() const override { return _ending; }
  float StartTime() const override { return _startTime; }
  const std::string& Name() const override { return _name; }
  void SetName(const std::string& name) override { _name = name; }
  float Progress() const override { return _progress; }

  // Only the first ending counts.
  void InvokeDone(TaskEnding ending);

 protected:
  TaskState _taskState = TaskState::Ready;
  TaskEnding _ending = TaskEnding::Cancelled;
  float _startTime = 0;
  std::string _name;
  float _progress = 0;
};

}  // namespace Quillo
