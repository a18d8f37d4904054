/*
 * Opens one location through the location manager and reports how it went. Open shows it at once
 * if it is ready, waits for it in a coroutine if given time, or fails. These ways end in
 * OnLocationShown, which sends the result; the close comes from the manager's signal, or straight
 * away if nothing was shown. The manager's signals can concern other locations too, so their
 * handlers compare the location first.
 */
#include "services/ads/PopupHandle.h"

#include "engine/device/Console.h"
#include "engine/values/Format.h"
#include "engine/wiring/Injector.h"
#include "engine/world/World.h"
#include "kernel/publishing/LocationResult.h"
#include "kernel/wiring/IRoutineRunner.h"
#include "services/ILocationManager.h"

namespace Quillo {

void PopupHandle::Wire(Engine::Injector& from) { from.Into(locationManager, routineRunner); }

bool PopupHandle::IsReady() { return locationManager->IsReady(_location); }

void PopupHandle::Open(std::function<void(const LocationResult&)> resultCallback, float timeout) {
  if (resultCallback) _popupResult->AddOnce(this, std::move(resultCallback));
  Open(timeout);
}

void PopupHandle::Open(float timeout) {
  if (IsReady()) return Show();
  const std::string& name = _location.Name();
  Engine::Log(
      Engine::Format("PopupHandle for location: {0} - not ready for immediate request: {1}", name, timeout <= 0));
  if (timeout > 0) {
    routineRunner->StartCoroutine(OpenWhenLoaded(timeout));
    return;
  }
  Engine::Log(Engine::Format("PopupHandle for location: {0} - open failed because location not ready", name));
  Fail();
}

void PopupHandle::Show() {
  // Added before Show so that no close is missed while the request is under way. OnLocationClosed
  // takes it off again.
  locationManager->locationClosedSignal->Add(this, &PopupHandle::OnLocationClosed);
  const auto request = locationManager->Show(_location);
  request->Then(this, &PopupHandle::OnLocationShown);
  request->Catch(this, [this](const std::string& error) {
    Engine::Log(
        Engine::Format("PopupHandle for location: {0} - open failed because exception: {1}", _location.Name(), error));
    Fail();
  });
}

Engine::Routine PopupHandle::OpenWhenLoaded(float timeout) {
  locationManager->locationLoadedSignal->Add(this, &PopupHandle::OnLocationLoaded);
  // An earlier wait on this handle may have left it true, which would end the loop at once.
  locationLoaded = false;
  // With a timeout of 10 begun at second 50, the loop gives up at 60; a load at 53 ends it on the
  // next frame.
  const double end = Engine::RealTime() + timeout;
  while (Engine::RealTime() < end && !locationLoaded) co_await Engine::NextFrame();
  locationManager->locationLoadedSignal->Remove(this, &PopupHandle::OnLocationLoaded);
  if (!locationLoaded) co_return Fail();
  Engine::Log("PopupHandle for location: " + _location.Name() + " - Attempting to show loaded location");
  // The -1 rules out a second wait: if the location is no longer ready by now, Open fails.
  Open(-1);
}

void PopupHandle::OnLocationLoaded(const LocationResult& result) {
  if (result.location != _location) return;
  Engine::Log(Engine::Format("PopupHandle for location: {0} - location was loaded", _location.Name()));
  locationLoaded = true;
}

void PopupHandle::Fail() { OnLocationShown({.location = _location}); }

void PopupHandle::OnLocationShown(const LocationResult& result) {
  _popupResult->Dispatch(result);
  // What was not shown sends no close of its own, so it is closed here, after the result.
  if (!result.success) OnLocationClosed(result);
}

void PopupHandle::OnLocationClosed(const LocationResult& result) {
  if (result.location != _location) return;
  locationManager->locationClosedSignal->Remove(this, &PopupHandle::OnLocationClosed);
  _popupClosed->Dispatch(result);
}

}  // namespace Quillo
