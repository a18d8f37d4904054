/*
 * Gives callers a handle on one location, to be opened now or after a wait, with one signal for
 * the result and one for the close. Both signals exist from construction, so listeners can be
 * added before Open. The manager and the routine runner arrive through Wire, which must run before
 * IsReady or Open.
 */
#pragma once

#include "engine/routine/Routine.h"
#include "kernel/publishing/ApplicationLocation.h"
#include "services/ads/IPopupHandle.h"

namespace Quillo {

class ILocationManager;
class IRoutineRunner;

// Each opening ends with one result and one close, in this order.
class PopupHandle : public Engine::Shared, public IPopupHandle {
 public:
  PopupHandle() = default;
  explicit PopupHandle(const ApplicationLocation& location) : _location(location) {}

  const Engine::Ref<Result>& GetResult() const { return _popupResult; }  // whether it was shown
  Engine::Ref<Result> Closed() override { return _popupClosed; }
  const ApplicationLocation& Location() const override { return _location; }
  void SetLocation(const ApplicationLocation& location) override { _location = location; }
  std::string Name() const override { return "NEXAPopup"; }
  // Zero or less means now or not at all; a positive number is how many seconds to wait for
  // loading.
  void Open(float timeout) override;
  void Open(std::function<void(const LocationResult&)> resultCallback, float timeout) override;
  bool IsReady() override;

  void Wire(Engine::Injector& from) override;

 private:
  void Show();
  Engine::Routine OpenWhenLoaded(float timeout);
  void OnLocationLoaded(const LocationResult& result);
  void OnLocationShown(const LocationResult& result);
  void OnLocationClosed(const LocationResult& result);
  void Fail();

  Engine::Ref<Result> _popupResult = Engine::Make<Result>();
  Engine::Ref<Result> _popupClosed = Engine::Make<Result>();
  Engine::Ref<ILocationManager> locationManager;
  Engine::Ref<IRoutineRunner> routineRunner;
  ApplicationLocation _location;
  // Set by OnLocationLoaded and looked at once a frame by OpenWhenLoaded.
  bool locationLoaded = false;
};

}  // namespace Quillo
