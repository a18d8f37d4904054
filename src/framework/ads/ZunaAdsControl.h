#pragma once

// The one door to advertisements: interstitials between scenes, and rewarded videos that open an item for now.

#include <functional>

#include "engine/values/DateTime.h"
#include "kernel/publishing/ApplicationLocation.h"
#include "ui/views/GameView.h"

namespace Quillo {
class ILocationManager;
class IRewardedAds;
struct GameElementData;
struct InterstitialDoneSignal;
struct InterstitialShownSignal;
struct RequestAppShelfSignal;
struct RequestInterstitialSignal;
struct RequestRewardedAdsSignal;
struct RewardedAdReadySignal;
struct RewardedAdResultSignal;
}  // namespace Quillo

namespace Brisel {

class IZunaLockableStateControl;
struct UpdateRvStatusSignal;

class ZunaAdsControl : public Quillo::GameView {
 public:
  using Action = std::function<void()>;  // may be none

  // Not in the player's first minutes.
  bool CanShowInterstitial(const Quillo::ApplicationLocation& location) const;
  bool GetInsterstitialEnable(const Quillo::ApplicationLocation& location) const {
    return CanShowInterstitial(location);
  }

  // Calls `onShown` when one is seen, and `onDone` in any case: at once when there is none to show.
  Engine::Routine ShowInterstitial(Action onShown, Action onDone);
  Engine::Routine ShowInterstitial(Quillo::ApplicationLocation location, Action onShown, Action onDone);

  // For callers that want both answers at the end, or none.
  using Finished = std::function<void(bool done, bool shown)>;
  Engine::Routine showInterstitial(Finished onfinished = {});
  Engine::Routine showInterstitial(Quillo::ApplicationLocation location, Finished onfinished = {});

  bool RVReady();
  bool IsRVRequesting() const;  // also in the frame of the result: the tap that closed the video starts no other

  // Plays a video for a lock, which hears when it was watched. Only one at a time.
  bool RequesetRV(const Engine::Ref<IZunaLockableStateControl>& stateControl);

  bool IsMoreAppsReady() const;
  void showMoreApps();

  void Wire(Engine::Injector& from) override;
  void OnRegister() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void WhenFocused(bool focused) override;

 private:
  void RewardAdReady(bool pIsReady);
  void RewardResultEvent(bool result, const Quillo::GameElementData& pData);

  Engine::Ref<Quillo::ILocationManager> m_locationManager;
  Engine::Ref<Quillo::RequestInterstitialSignal> RequestInterstitialSignal;
  Engine::Ref<Quillo::InterstitialShownSignal> InterstitialShownSignal;
  Engine::Ref<Quillo::InterstitialDoneSignal> InterstitialDoneSignal;
  Engine::Ref<UpdateRvStatusSignal> updateRvStatusSignal;
  Engine::Ref<Quillo::RewardedAdReadySignal> rewardAdReadySignal;
  Engine::Ref<Quillo::RequestRewardedAdsSignal> requestRewardAdsSignal;
  Engine::Ref<Quillo::RewardedAdResultSignal> rewardAdResultSignal;
  Engine::Ref<Quillo::IRewardedAds> rewardedAds;
  Engine::Ref<Quillo::RequestAppShelfSignal> requestAppShelfSignal;

  Engine::DateTime m_LoseFocusTime;
  Engine::Ref<IZunaLockableStateControl> m_RequestingStateControl;
  bool m_IsRVReady = false;
  bool m_IsRVStateInited = false;
  std::int64_t m_RVResultFrameCount = -1;
};

}  // namespace Brisel
