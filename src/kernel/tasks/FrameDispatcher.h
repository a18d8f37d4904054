#pragma once

#include <deque>

#include "engine/world/Component.h"
#include "kernel/tasks/IDispatcher.h"

namespace Quillo {

// Runs posted actions after a number of frames. An action that fails leaves the others alone.
class FrameDispatcher : public Engine::Component, public IDispatcher {
 public:
  std::int32_t actionsPerIteration = -1;  // how many new ones a frame takes in, below 0 all

  void Post(std::function<void()> action, int minimumFrameDelay) override;
  void Send(const std::function<void()>& action) override { action(); }

  void WhenCreated() override { StartDispatching(); }
  void WhenDestroyed() override;
  void Fields(Engine::Archive& fields) override { fields("actionsPerIteration", actionsPerIteration); }

 protected:
  void StartDispatching();

 private:
  struct Entry {
    std::function<void()> action;
    int delay;
  };

  Engine::Routine Dispatch();
  void RunPass();

  std::vector<Entry> _post;
  std::deque<Entry> _news;
};

}  // namespace Quillo
