/*
 * Handles two reward buttons that share no state. One checks for a video as it registers and on a
 * click sends a signal with the reward's type, key and amount. The other has the server time
 * refreshed when the app resumes.
 */
#include "ui/views/RewardViews.h"

#include "data/server/ServerTime.h"
#include "engine/canvas/Button.h"
#include "engine/device/Console.h"
#include "services/IRewardedAds.h"
#include "services/PublishingSignals.h"
#include "ui/sound/SoundManager.h"

namespace Quillo {

void RewardedAdsButtonView::Wire(Engine::Injector& from) {
  MainView::Wire(from);
  from.Into(rewardedAds, requestRewardedAdsSignal, soundManager);
}

void RewardedAdsButtonView::OnRegister() {
  MainView::OnRegister();
  // Asked once only: a button hidden or disabled here isn't brought back by this class when a
  // video arrives later.
  if (rewardedAds->IsAdReady()) return;
  if (hideIfNoVideosAvalable)
    Object().SetActive(false);
  else
    Get<Engine::Button>()->SetInteractable(false);
}

void RewardedAdsButtonView::OnClick() {
  soundManager->PlayClick();
  requestRewardedAdsSignal->Dispatch({rewardType, key, amount});
}

void RewardedAdsButtonView::Fields(Engine::Archive& fields) {
  MainView::Fields(fields);
  fields("rewardType", rewardType)("key", key)("amount", amount)("hideIfNoVideosAvalable", hideIfNoVideosAvalable);
}

void RewardButtonView::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(serverTime);
}

void RewardButtonView::WhenPaused(bool paused) {
  GameView::WhenPaused(paused);
  // Acts on the resume only. The null test covers a callback that comes before Wire.
  if (paused || !serverTime) return;
  Engine::Log("RewardButtonView - Requesting refresh of server time");
  serverTime->Refresh();
}

}  // namespace Quillo
