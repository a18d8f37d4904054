/*
 * Declares a button whose look depends on a location's readiness. Wire supplies the services and
 * signals, while Fields supplies the two settings that decide how an unready button looks and how
 * often it is checked again.
 */
#pragma once

#include "ui/views/GameView.h"

namespace Quillo {

class ILocationManager;
class NetworkCheck;
class SoundManager;
struct LocationClosedSignal;
struct LocationResult;
struct RequestAppShelfSignal;

// Opens the shelf with the publisher's other games, as long as there is one to show.
class MoreAppsButtonView : public MainView {
 public:
  void OnClick();
  void RefreshButtonVisibility();
  // Works through a canvas group and not through the object's active state.
  void SetVisible(bool visible);

  void Wire(Engine::Injector& from) override;
  void OnRegister() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void WhenFocused(bool focused) override;
  void WhenPaused(bool paused) override;
  void Fields(Engine::Archive& fields) override;

 private:
  void OnLocationClosed(const LocationResult& result);
  void ShowAfterReturn();
  Engine::Routine CheckForAWhile();

  Engine::Ref<RequestAppShelfSignal> requestAppShelfSignal;
  Engine::Ref<SoundManager> soundManager;
  Engine::Ref<NetworkCheck> networkCheck;
  Engine::Ref<ILocationManager> locationManager;
  Engine::Ref<LocationClosedSignal> locationClosedSignal;
  // True hides an unready button; false leaves it visible but not interactable.
  bool hideIfNotReady = true;
  float checkShowAvailabilityLoopLength = 2;  // seconds
};

}  // namespace Quillo
