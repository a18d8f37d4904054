/*
 * Stands in for a popup where there is nothing to show. Opening answers within the call: the
 * result callback runs first, if one was given, and the closed signal follows, both carrying just
 * the location. Waiting code can go on without a special case.
 */
#pragma once

#include "engine/device/Console.h"
#include "kernel/publishing/LocationResult.h"
#include "services/ads/IPopupHandle.h"

namespace Quillo {

// Shows nothing, and says so to whoever waits for the result or the close.
class NullPopupHandle : public Engine::Shared, public IPopupHandle {
 public:
  NullPopupHandle() = default;
  explicit NullPopupHandle(const ApplicationLocation& location) : _location(location) {}

  Engine::Ref<Result> Closed() override { return _closed; }
  const ApplicationLocation& Location() const override { return _location; }
  void SetLocation(const ApplicationLocation& location) override { _location = location; }
  std::string Name() const override { return "Null Popup"; }
  // The timeout is ignored, since IsReady never turns true and waiting would change nothing.
  void Open(float) override {
    Engine::Log("NullPopupHandle.Open");
    // Sent before Open returns, so listeners must be added to Closed beforehand.
    _closed->Dispatch({.location = _location});
  }
  void Open(std::function<void(const LocationResult&)> resultCallback, float timeout) override {
    if (resultCallback) resultCallback({.location = _location});
    Open(timeout);
  }
  bool IsReady() override { return false; }

 private:
  ApplicationLocation _location;
  Engine::Ref<Result> _closed = Engine::Make<Result>();
};

}  // namespace Quillo
