#include "framework/ads/ZunaAdsControl.h"

#include "data/records/GameElementData.h"
#include "engine/device/Console.h"
#include "engine/wiring/Injector.h"
#include "engine/world/World.h"
#include "framework/ads/AdSignals.h"
#include "framework/ads/IZunaLockableStateControl.h"
#include "framework/data/ZunaGlobalData.h"
#include "framework/data/ZunaGlobalRecordModel.h"
#include "framework/debug/ZunaDebugSettingsData.h"
#include "framework/modules/ZunaRoot.h"
#include "kernel/publishing/LocationResult.h"
#include "services/ILocationManager.h"
#include "services/IRewardedAds.h"

namespace Brisel {

using Engine::DateTime;
using Engine::Ref;
using Engine::Routine;
using Quillo::ApplicationLocation;
using Quillo::LocationResult;

namespace {

constexpr int QuietMinutes = 3;           // of play, as long as the first steps are not over
constexpr double LongAbsenceMinutes = 5;  // ends what videos have opened

// What is reported of one interstitial. Those of other locations do not count.
struct Report : Engine::Shared {
  explicit Report(ApplicationLocation location) : location(std::move(location)) {}

  ApplicationLocation location;
  bool shown = false;
  bool done = false;

  void OnShown(const LocationResult& result) {
    if (result.location == location) shown = result.success;
  }
  void OnDone(const LocationResult& result) {
    if (result.location == location) done = true;
  }
};

}  // namespace

void ZunaAdsControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(m_locationManager, RequestInterstitialSignal, InterstitialShownSignal, InterstitialDoneSignal);
  from.Into(updateRvStatusSignal, rewardAdReadySignal, requestRewardAdsSignal, rewardAdResultSignal, rewardedAds);
  from.Into(requestAppShelfSignal);
}

void ZunaAdsControl::OnRegister() {
  GameView::OnRegister();
  m_LoseFocusTime = DateTime::UtcNow();
}

void ZunaAdsControl::AddListeners() {
  GameView::AddListeners();
  rewardAdReadySignal->Add(this, &ZunaAdsControl::RewardAdReady);
  rewardAdResultSignal->Add(this, &ZunaAdsControl::RewardResultEvent);
}

void ZunaAdsControl::RemoveListeners() {
  rewardAdReadySignal->Remove(this, &ZunaAdsControl::RewardAdReady);
  rewardAdResultSignal->Remove(this, &ZunaAdsControl::RewardResultEvent);
  GameView::RemoveListeners();
}

bool ZunaAdsControl::CanShowInterstitial(const ApplicationLocation& location) const {
  if (ZunaDebugSettingsData::Instance().IsSkipInterstitialEnabled()) return false;
  const auto record = ZunaRoot::GetInstance<ZunaGlobalRecordModel>();
  if (!record->FirstTimeFlowOver() && record->GameDuration() < QuietMinutes) return false;
  return m_locationManager->IsReady(location);
}

Routine ZunaAdsControl::ShowInterstitial(Action onShown, Action onDone) {
  co_await ShowInterstitial(ApplicationLocation::SceneTransitions, std::move(onShown), std::move(onDone));
}

Routine ZunaAdsControl::ShowInterstitial(ApplicationLocation location, Action onShown, Action onDone) {
  if (!CanShowInterstitial(location)) {
    if (onDone) onDone();
    co_return;
  }
  const Ref<Report> report = Engine::Make<Report>(location ? location : ApplicationLocation::SceneTransitions);
  InterstitialDoneSignal->Add(report.Get(), &Report::OnDone);
  InterstitialShownSignal->Add(report.Get(), &Report::OnShown);
  Engine::LogWarning("Test : Interstitial Start !!!");
  RequestInterstitialSignal->Dispatch(report->location);

  co_await Engine::EndOfFrame();
  for (bool over = false; !over;) {
    if (std::exchange(report->shown, false) && onShown) onShown();
    over = report->done;
    co_await Engine::EndOfFrame();
  }
  if (onDone) onDone();
}

Routine ZunaAdsControl::showInterstitial(Finished onfinished) { co_await showInterstitial({}, std::move(onfinished)); }

Routine ZunaAdsControl::showInterstitial(ApplicationLocation location, Finished onfinished) {
  bool done = false, shown = false;
  co_await ShowInterstitial(
      std::move(location), [&shown] { shown = true; }, [&done] { done = true; });
  if (onfinished) onfinished(done, shown);
}

bool ZunaAdsControl::RVReady() {
  if (!m_IsRVStateInited) m_IsRVReady = rewardedAds->IsAdReady();
  m_IsRVStateInited = true;
  return m_IsRVReady;
}

bool ZunaAdsControl::IsRVRequesting() const {
  return m_RequestingStateControl || m_RVResultFrameCount >= Engine::TheWorld().GetClock().frame;
}

bool ZunaAdsControl::RequesetRV(const Ref<IZunaLockableStateControl>& stateControl) {
  if (!RVReady() || IsRVRequesting()) return false;
  m_RequestingStateControl = stateControl;
  requestRewardAdsSignal->Dispatch({Quillo::GameElementType::State, stateControl->GetRVKey(), 0});
  return true;
}

void ZunaAdsControl::RewardAdReady(bool pIsReady) {
  m_IsRVReady = pIsReady;
  m_IsRVStateInited = true;
  if (!m_RequestingStateControl) updateRvStatusSignal->Dispatch();
}

void ZunaAdsControl::RewardResultEvent(bool result, const Quillo::GameElementData& pData) {
  m_RVResultFrameCount = Engine::TheWorld().GetClock().frame;
  const Ref<IZunaLockableStateControl> control = std::exchange(m_RequestingStateControl, nullptr);
  if (control && result && pData.key == control->GetRVKey()) control->OnRvReleased();
  updateRvStatusSignal->Dispatch();
}

void ZunaAdsControl::WhenFocused(bool focused) {
  GameView::WhenFocused(focused);
  if (!focused) {
    m_LoseFocusTime = DateTime::UtcNow();
  } else if ((DateTime::UtcNow() - m_LoseFocusTime).TotalMinutes() > LongAbsenceMinutes) {
    ZunaRoot::GetInstance<ZunaGlobalData>()->ClearRvRelease();
    updateRvStatusSignal->Dispatch();
  }
}

bool ZunaAdsControl::IsMoreAppsReady() const { return m_locationManager->IsReady(ApplicationLocation::MoreApps); }
void ZunaAdsControl::showMoreApps() { requestAppShelfSignal->Dispatch(); }

}  // namespace Brisel
