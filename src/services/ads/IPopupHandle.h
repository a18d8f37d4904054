#pragma once

#include <functional>
#include <string>

#include "engine/wiring/Event.h"

namespace Quillo {

class ApplicationLocation;
struct LocationResult;

// Shows one publishing location once.
class IPopupHandle {
 public:
  using Result = Engine::Signal<LocationResult>;

  virtual ~IPopupHandle() = default;

  virtual Engine::Ref<Result> Closed() = 0;
  virtual const ApplicationLocation& Location() const = 0;
  virtual void SetLocation(const ApplicationLocation& location) = 0;
  virtual std::string Name() const = 0;

  // Waits so many real seconds for the location to be ready.
  virtual void Open(float timeout) = 0;
  virtual void Open(std::function<void(const LocationResult&)> resultCallback, float timeout) = 0;
  virtual bool IsReady() = 0;
};

}  // namespace Quillo
