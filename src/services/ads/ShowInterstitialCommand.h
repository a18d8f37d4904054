/*
 * Runs one advertisement from request to close, telling listeners first of the result and then of
 * the end. The two injected signals carry these messages, and the popup is kept as a member
 * because its callbacks can come after Execute.
 */
#pragma once

#include "kernel/commands/GameCommand.h"

namespace Quillo {

class ApplicationLocation;
class ILocationManager;
class IPopupHandle;
struct InterstitialDoneSignal;
struct InterstitialShownSignal;
struct LocationResult;

// Shows an advertisement between two scenes, if there is one now.
class ShowInterstitialCommand : public GameCommand {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute(const ApplicationLocation& location);

 private:
  void OnClosed(const LocationResult& result);

  Engine::Ref<ILocationManager> locationManager;
  Engine::Ref<InterstitialShownSignal> interstitialShownSignal;
  Engine::Ref<InterstitialDoneSignal> interstitialDoneSignal;
  Engine::Ref<IPopupHandle> popup_;
};

}  // namespace Quillo
