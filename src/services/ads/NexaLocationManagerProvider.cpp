#include "services/ads/NexaLocationManagerProvider.h"

#include "engine/device/Console.h"
#include "engine/values/Format.h"
#include "engine/wiring/Context.h"
#include "kernel/publishing/LocationResult.h"
#include "services/ICrashTools.h"
#include "services/ads/IPopupHandle.h"
#include "services/kit/QOPCore.h"
#include "services/kit/QOPCrossPromotion.h"
#include "services/kit/QOPInterstitials.h"
#include "services/kit/QOPPromotion.h"

namespace Quillo {
namespace {

constexpr const char* interstitialLocations[] = {
    "preLevel", "sceneTransitions", "postLevel",      "replayLevel",     "interstitial", "retry",
    "fail",     "achievementWon",   "backToMainMenu", "genericLocation", "inScene",
};

}  // namespace

void NexaLocationManagerProvider::Wire(Engine::Injector& from) {
  from.Into(crashTools, pauseGameMusicSignal, locationLoadedSignal, locationShownSignal, locationClosedSignal);
}

void NexaLocationManagerProvider::SetUp() {
  QOPCore::PauseGameMusicEvent.Add(this, [this](bool pause) { pauseGameMusicSignal->Dispatch(pause); });
  QOPInterstitials::ReadyEvent.Add(this, &NexaLocationManagerProvider::OnInterstitialReady);
  QOPCrossPromotion::ReadyEvent.Add(this, &NexaLocationManagerProvider::OnCrossPromotionReady);
  QOPPromotion::ReadyEvent.Add(this, &NexaLocationManagerProvider::OnPromotionReady);
}

void NexaLocationManagerProvider::OnInterstitialReady(bool isReady) {
  Engine::Log(Engine::Format("NexaLocationManagerProvider -> QOPInterstitials.ReadyEvent -> isReady = {0}", isReady));
  if (!isReady) return Engine::Log("NexaLocationManagerProvider:: QOP Interstitial failed to load.");
  Engine::Log("NexaLocationManagerProvider:: QOP Interstitial successfully loaded");
  for (const char* name : interstitialLocations) ReportLoaded(name);
}

void NexaLocationManagerProvider::OnCrossPromotionReady(bool isReady) {
  if (!isReady) return Engine::Log("NexaLocationManagerProvider:: QOPCrossPromotion failed to load.");
  ReportLoaded(ApplicationLocation::AppLoaded.Name());
}

void NexaLocationManagerProvider::OnPromotionReady(bool isReady) {
  if (!isReady) return Engine::Log("NexaLocationManagerProvider:: QOPPromotion failed to load.");
  ReportLoaded(ApplicationLocation::MoreApps.Name());
}

void NexaLocationManagerProvider::ReportLoaded(const std::string& name) {
  locationLoadedSignal->Dispatch(
      {.location = ApplicationLocation::NameToEvent(name), .success = true, .playsMusic = true});
}

bool NexaLocationManagerProvider::IsReady(const ApplicationLocation& location) {
  if (location == ApplicationLocation::AppLoaded) return QOPCrossPromotion::IsReady();
  if (location == ApplicationLocation::MoreApps) return QOPPromotion::IsReady();
  return QOPInterstitials::IsReady();
}

Engine::Ref<IPopupHandle> NexaLocationManagerProvider::Get(const ApplicationLocation& location) {
  const auto handle = Engine::Context::First()->GetInstance<IPopupHandle>();
  handle->SetLocation(location);
  return handle;
}

Engine::Ref<Engine::Promise<LocationResult>> NexaLocationManagerProvider::Show(const ApplicationLocation& location) {
  const std::string& name = location.Name();
  Engine::Log("NexaLocationManagerProvider.Show for location " + name);
  const Result result = Engine::Make<Engine::Promise<LocationResult>>();
  const auto refuse = [&](const Result& request, const char* message) {
    request->Resolve({.location = location, .message = Engine::Format(message, name)});
  };

  if (const auto pending = locationResultPromises.find(location); pending != locationResultPromises.end()) {
    const Result last = pending->second;
    locationResultPromises.erase(pending);
    refuse(last,
           "NexaLocationManagerProvider.Show : Terminate last location [{0}] that was already requested without "
           "result");
    refuse(result,
           "NexaLocationManagerProvider.Show : Terminate location [{0}] because last one was already requested "
           "without result");
    return result;
  }
  if (!IsReady(location)) {
    refuse(result, "NexaLocationManagerProvider.Show : location [{0}] not ready");
    return result;
  }

  Engine::Log("NexaLocationManagerProvider : attempting to show " + name);
  crashTools->AddBreadCrumb("NEXA.LocationManager.ShowLocation: " + name);
  locationResultPromises[location] = result;
  if (ShowThroughKit(location)) {
    isLocationActive = true;
    Engine::Log("NexaLocationManagerProvider - _isLocationActive");
    ReportShown(location, true);
  } else {
    Engine::Log("NexaLocationManagerProvider - no source for location:" + name);
    ReportShown(location, false);
  }
  return result;
}

bool NexaLocationManagerProvider::ShowThroughKit(const ApplicationLocation& location) {
  // The kit also calls back about what it refuses to show. That has its answer and needs no close.
  const auto isShown = Engine::Make<bool>(false);
  const auto onClosed = [this, location, isShown] {
    if (*isShown) OnClosed(location);
  };
  const std::string& name = location.Name();
  if (location == ApplicationLocation::MoreApps)
    *isShown = QOPPromotion::ShowStand(name, onClosed);
  else if (location == ApplicationLocation::AppLoaded)
    *isShown = QOPCrossPromotion::Show(name, onClosed);
  else
    *isShown = QOPInterstitials::Show(name, onClosed);
  return *isShown;
}

void NexaLocationManagerProvider::ReportShown(const ApplicationLocation& location, bool success) {
  const auto pending = locationResultPromises.find(location);
  if (pending == locationResultPromises.end())
    return Engine::LogError(Engine::Format(
        "NexaLocationManagerProvider.OnShown : location {0} already ended with other reason.", location.Name()));
  const Result result = pending->second;
  locationResultPromises.erase(pending);
  result->Resolve({.location = location, .sourceAssigned = success, .success = success});
}

void NexaLocationManagerProvider::OnClosed(const ApplicationLocation& location) {
  isLocationActive = false;
  locationClosedSignal->Dispatch({.location = location, .success = true, .playsMusic = true});
}

}  // namespace Quillo
