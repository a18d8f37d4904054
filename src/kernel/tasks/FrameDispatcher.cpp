/*
 * Moves posted actions from a queue of new ones into a list of pending ones, and counts those down
 * by one each frame. Post only touches the queue, so an action may post another while RunPass
 * walks the list. Nothing locks, so posting belongs on the thread that runs the passes.
 */
#include "kernel/tasks/FrameDispatcher.h"

#include <algorithm>

#include "engine/device/Console.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/logging/LoggerModules.h"

namespace Quillo {

void FrameDispatcher::Post(std::function<void()> action, int minimumFrameDelay) {
  _news.push_back({std::move(action), std::max(minimumFrameDelay, 1)});
}

void FrameDispatcher::StartDispatching() { StartRoutine(Dispatch()); }

void FrameDispatcher::WhenDestroyed() {
  CoreLogger::LogDebug(LoggerModules::Tasks, "dispatcher {0} going down", ObjectName());
}

Engine::Routine FrameDispatcher::Dispatch() {
  CoreLogger::LogDebug(LoggerModules::Tasks, "dispatcher {0} starting up!", ObjectName());
  while (true) {
    RunPass();
    co_await Engine::NextFrame();
  }
}

void FrameDispatcher::RunPass() {
  const std::size_t most = actionsPerIteration < 0 ? _news.size() : static_cast<std::size_t>(actionsPerIteration);
  for (std::size_t taken = 0; taken < most && !_news.empty(); ++taken) {
    _post.push_back(std::move(_news.front()));
    _news.pop_front();
  }
  for (Entry& entry : _post) {
    // The pass that takes an entry in counts already: delay 1 runs in that pass, delay 3 two
    // passes later. Time spent in the queue does not count.
    if (--entry.delay > 0) continue;
    try {
      entry.action();
    } catch (...) {
      CoreLogger::LogError(LoggerModules::Tasks, "Error in Dispatcher Action: {0}", Engine::CaughtText());
    }
  }
  std::erase_if(_post, [](const Entry& entry) { return entry.delay <= 0; });
}

}  // namespace Quillo
