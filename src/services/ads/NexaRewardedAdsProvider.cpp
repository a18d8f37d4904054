/*
 * Turns the kit's rewarded videos into promises and signals for the game. SetUp passes on the
 * kit's readiness, ShowAd starts a video and returns a promise, and OnClosed later settles that
 * promise with whether the video was watched. isAdPlaying guards the one stored promise against a
 * second request while a video runs.
 */
#include "services/ads/NexaRewardedAdsProvider.h"

#include "engine/device/Console.h"
#include "engine/values/Format.h"
#include "engine/wiring/Injector.h"
#include "services/kit/QOPRewardedAds.h"

namespace Quillo {

void NexaRewardedAdsProvider::Wire(Engine::Injector& from) {
  from.Into(rewardedAdReadySignal, rewardedAdWillShowSignal, rewardedAdClosedSignal);
}

void NexaRewardedAdsProvider::SetUp() {
  QOPRewardedAds::ReadyEvent.Add(this, [this](bool isReady) { rewardedAdReadySignal->Dispatch(isReady); });
}

bool NexaRewardedAdsProvider::IsAdReady() { return QOPRewardedAds::IsReady(); }

Engine::Ref<Engine::Promise<bool>> NexaRewardedAdsProvider::ShowAd() {
  Engine::Log("NexaRewardedAdsProvider.ShowAd");
  const auto request = Engine::Make<Engine::Promise<bool>>();
  if (isAdPlaying) {
    request->Fail("Attempted to show a rewarded video while a video is playing");
    return request;
  }
  adClosedPromise = request;
  isAdPlaying = QOPRewardedAds::Show("rv", [this](bool watched) { OnClosed(watched); });
  if (isAdPlaying)
    rewardedAdWillShowSignal->Dispatch();
  else
    request->Resolve(false);  // without a kit nobody else answers
  return request;
}

void NexaRewardedAdsProvider::OnClosed(bool watched) {
  Engine::Log(Engine::Format("NexaRewardedAdsProvider.onRewardedAdDidClosedWithResultEvent - Ad watched:{0}", watched));
  isAdPlaying = false;  // whoever hears of the close may ask for the next one
  // Kept aside because a listener of the signal below may call ShowAd, which stores a new promise
  // in adClosedPromise. Resolving the member would then answer the wrong request.
  const auto request = adClosedPromise;
  rewardedAdClosedSignal->Dispatch(watched);
  request->Resolve(watched);
}

}  // namespace Quillo
