#pragma once

#include <functional>

namespace Quillo {

class IDispatcher {
 public:
  virtual ~IDispatcher() = default;

  // Runs the action after so many frames, at least one.
  virtual void Post(std::function<void()> action, int minimumFrameDelay) = 0;

  // Runs it now.
  virtual void Send(const std::function<void()>& action) = 0;
};

}  // namespace Quillo
