/*
 * Shows the page for the start of a session and then asks for banners. IsWanted decides from the
 * configuration, the launch count and the platform; if it agrees, the popup is opened with a wait.
 * The result is just logged: shown or failed, the popup ends in OnClosed, which requests the
 * banners and releases the command.
 */
#include "services/ads/ShowSessionStartCommand.h"

#include "data/models/GeneralParameterConfigModel.h"
#include "engine/device/Device.h"
#include "engine/values/Format.h"
#include "kernel/publishing/LocationResult.h"
#include "kernel/util/QOPreferences.h"
#include "kernel/util/RuntimePlatformExtensions.h"
#include "kernel/wiring/VelaSettingsData.h"
#include "services/ILocationManager.h"
#include "services/ads/IPopupHandle.h"

namespace Quillo {

void ShowSessionStartCommand::Wire(Engine::Injector& from) {
  GameCommand::Wire(from);
  from.Into(locationManager, generalParameterConfigModel, requestBannersSignal);
}

void ShowSessionStartCommand::Execute() {
  logger->Log(Tag, "ShowSessionStartCommand: Attempting to show start if available");
  // Nothing is retained yet, so a skipped start ends here, without a banner request from this
  // command.
  if (!IsWanted()) return;
  Retain();
  popup_ = locationManager->Get(ApplicationLocation::AppLoaded);
  popup_->Closed()->AddOnce(this, &ShowSessionStartCommand::OnClosed);
  const auto onShown = [this](const LocationResult& result) {
    logger->Log(Tag, Engine::Format("ShowSessionStartCommand - result: {0}", result.success));
  };
  // Waits up to the configured time, or 10 seconds if none is set, so a location still loading at
  // launch gets its chance.
  popup_->Open(onShown, generalParameterConfigModel->GetFloat("SessionStartTimeOut", 10));
}

bool ShowSessionStartCommand::IsWanted() {
  const bool firstToo = generalParameterConfigModel->GetBool("ShowSessionStartOnFirstSession", true);
  // A missing count reads as 1, and so as a first session.
  const std::int32_t launches = QOPreferences::GetValue("TimesLaunched", 1);
  logger->Log(Tag, Engine::Format("ShowSessionStartOnFirstSession :{0}", firstToo));
  logger->Log(Tag, Engine::Format("App Launch count : {0}", launches));
  // With the first session switched off, a count of 1 is skipped and 2 goes on; with it switched
  // on, the count does not matter.
  if (!firstToo && launches <= 1) {
    logger->Log(Tag, "ShowSessionStartCommand: skipping show in first game session");
    return false;
  }
  const bool isEditor = RuntimePlatformExtensions::IsEditor(Engine::TheDevice().platform);
  // The setting is read in the editor alone; elsewhere the first half is false and the page is
  // wanted.
  if (isEditor && !VelaSettingsData::Instance().IsShowingSessionStartInEditor) {
    logger->Log(Tag, "ShowSessionStartCommand: skipping show in Engine Editor");
    return false;
  }
  return true;
}

void ShowSessionStartCommand::OnClosed(const LocationResult&) {
  logger->Log(Tag, "ShowSessionStartCommand - SessionStart Location closed");
  logger->Log(Tag, "ShowSessionStartCommand - after attempt to show session start, requesting banners to show");
  requestBannersSignal->Dispatch();
  Release();
}

}  // namespace Quillo
