/*
 * Opens the more-apps location and keeps banners out of its way. Execute gives up if the location
 * is not ready; otherwise OnShown hides banners that are on the screen, and OnClosed asks for them
 * again and ends the command.
 */
#include "services/ads/ShowAppShelfCommand.h"

#include "kernel/publishing/LocationResult.h"
#include "services/IBannerAds.h"
#include "services/ILocationManager.h"
#include "services/ads/IPopupHandle.h"

namespace Quillo {

void ShowAppShelfCommand::Wire(Engine::Injector& from) {
  GameCommand::Wire(from);
  from.Into(locationManager, bannerAds, requestBannersSignal);
}

void ShowAppShelfCommand::Execute() {
  logger->Log(Tag, "ShowAppShelfCommand : Attempting to show app shelf");
  if (!locationManager->IsReady(ApplicationLocation::MoreApps))
    return logger->LogWarning(Tag, "ShowAppShelfCommand - Will not show app shelf, location not ready");
  // Held until OnClosed, since the popup's callbacks use this command after Execute has returned.
  Retain();
  popup_ = locationManager->Get(ApplicationLocation::MoreApps);
  // Added before Open, which may close the popup before it returns.
  popup_->Closed()->AddOnce(this, &ShowAppShelfCommand::OnClosed);
  popup_->Open([this](const LocationResult& result) { OnShown(result); }, -1);
}

void ShowAppShelfCommand::OnShown(const LocationResult& result) {
  if (!result.success || !bannerAds->IsShowing()) return;
  bannerAds->Hide();
  // Remembered so that OnClosed does not ask for banners that were not showing before.
  bannersWereHidden_ = true;
}

void ShowAppShelfCommand::OnClosed(const LocationResult&) {
  if (bannersWereHidden_) requestBannersSignal->Dispatch();
  Release();
}

}  // namespace Quillo
