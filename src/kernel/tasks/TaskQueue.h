#pragma once

#include <deque>
#include <mutex>
#include <thread>

#include "kernel/tasks/ITaskQueue.h"
#include "kernel/tasks/TaskFactory.h"

namespace Quillo {

enum class TaskEnding : std::int32_t;

// A queue of tasks as a component. The kernel's start-up is a list of tasks on one.
class TaskQueue : public TaskFactory, public ITaskQueue {
 public:
  bool autoStart = true;

  bool Active() const override { return _active; }
  void SetActive(bool active) override { _active = active; }
  void Start() override;
  virtual void ManualStart();
  void HandleAll() override;

  Engine::Ref<ITask> Enqueue(std::function<void()> action, const std::string& name) override;
  Engine::Ref<ITask> EnqueueRoutine(RoutineFactory actionFactory, const std::string& name) override;
  Engine::Ref<ITask> Enqueue(const Engine::Ref<IEnumerableAction>& action) override;
  Engine::Ref<ITask> Parallelize(std::function<bool()> poller, float timeout, const std::string& name) override;
  using TaskFactory::Parallelize;
  int Count() const override;

  // Unlike those of other factories, this one is queued.
  Engine::Ref<ITask> FromPredicate(std::function<bool()> poller, const std::string& name) override;

  void WhenStarted() override { Start(); }
  void Fields(Engine::Archive& fields) override;

 private:
  class QueueTask;

  Engine::Ref<ITask> Append(Engine::Ref<IEnumerableAction> action, float timeout);
  Engine::Ref<QueueTask> NextTask();
  Engine::Routine Run();
  void OnTaskDone(TaskEnding ending);

  const std::thread::id _thread = std::this_thread::get_id();
  mutable std::mutex _lock;  // of the list
  std::deque<Engine::Ref<QueueTask>> _tasks;
  Engine::Ref<QueueTask> _current;
  bool _running = false;
  bool _active = true;
};

}  // namespace Quillo
