#pragma once

#include <limits>

#include "kernel/tasks/FrameDispatcher.h"
#include "kernel/tasks/ICoroutineFactory.h"

namespace Quillo {

// Starts routines on its own object. It runs no posted actions, unless its class calls StartDispatching.
class CoroutineFactory : public FrameDispatcher, public ICoroutineFactory {
 public:
  using Poller = std::function<bool()>;
  static constexpr float NoLimit = std::numeric_limits<float>::infinity();

  // One for all, kept across scenes.
  static Engine::Ref<CoroutineFactory> Instance();

  Started StartCoroutine(Engine::Routine routine) override;
  Started StartCoroutine(const RoutineFactory& serialAction) override;
  Started StartCoroutine(const Engine::Ref<IEnumerableAction>& action) override;
  Started Concat(Started routine1, Started routine2) override;
  Started StartWait(const Engine::Ref<ITask>& task, float timeout = -1) override;
  Started Wait(const Engine::Ref<ITask>& task) override;
  Started Wait(const Engine::Ref<ITask>& task, float timeout) override;

  // A routine, not started, that ends when the predicate says so or the real seconds are over.
  static Engine::Routine Wait(Poller predicate, float timeout = NoLimit);
  Started StartWait(Poller predicate, float timeout = NoLimit);

  void WhenCreated() override;
};

}  // namespace Quillo
