/*
 * Opens an advertisement and reports it by two signals, one with the result and one at the close.
 * Execute does not check readiness itself: a location that cannot be shown is left to the popup
 * handle, whose failed result and close go through the same signals. The command stays retained
 * until the close.
 */
#include "services/ads/ShowInterstitialCommand.h"

#include "engine/values/Format.h"
#include "kernel/publishing/LocationResult.h"
#include "services/ILocationManager.h"
#include "services/ads/IPopupHandle.h"

namespace Quillo {

void ShowInterstitialCommand::Wire(Engine::Injector& from) {
  GameCommand::Wire(from);
  from.Into(locationManager, interstitialShownSignal, interstitialDoneSignal);
}

void ShowInterstitialCommand::Execute(const ApplicationLocation& location) {
  logger->Log(Tag, "Attempting to show Interstitial");
  Retain();
  // A location that tests false is replaced by SceneTransitions, so the caller need not choose
  // one.
  popup_ = locationManager->Get(location ? location : ApplicationLocation::SceneTransitions);
  // Connected first, because a popup that fails at once sends its close inside Open.
  popup_->Closed()->AddOnce(this, &ShowInterstitialCommand::OnClosed);
  const auto onShown = [this](const LocationResult& result) {
    logger->Log(Tag, Engine::Format("OnLocationResult:{0}", result.success));
    interstitialShownSignal->Dispatch(result);
  };
  popup_->Open(onShown, -1);
}

void ShowInterstitialCommand::OnClosed(const LocationResult& result) {
  interstitialDoneSignal->Dispatch(result);
  Release();
}

}  // namespace Quillo
