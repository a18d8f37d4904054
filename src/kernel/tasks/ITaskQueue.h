#pragma once

// Runs tasks strictly one after the other. Whoever queues one may listen to it, but leaves the start to the queue.
//
// Functions may be queued from any thread: they run on the game's own. Others get no task, since it belongs there.

#include <functional>
#include <string>

#include "kernel/tasks/IEnumerableAction.h"

namespace Quillo {

class ITask;

class ITaskQueue {
 public:
  Engine::Event<> QueueEmpty;  // raised each frame for as long as there is nothing to do

  virtual ~ITaskQueue() = default;

  // An inactive queue finishes its task and then holds.
  virtual bool Active() const = 0;
  virtual void SetActive(bool active) = 0;

  virtual void Start() = 0;

  // Runs all that wait to their ends, inside the call.
  virtual void HandleAll() = 0;

  virtual Engine::Ref<ITask> Enqueue(std::function<void()> action, const std::string& name) = 0;
  virtual Engine::Ref<ITask> EnqueueRoutine(RoutineFactory actionFactory, const std::string& name) = 0;
  virtual Engine::Ref<ITask> Enqueue(const Engine::Ref<IEnumerableAction>& action) = 0;

  // Lets the queue wait, in its turn, for work that runs elsewhere.
  virtual Engine::Ref<ITask> Parallelize(std::function<bool()> poller, float timeout, const std::string& name) = 0;

  virtual int Count() const = 0;  // with the one that runs
};

}  // namespace Quillo
