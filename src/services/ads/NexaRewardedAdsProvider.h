#pragma once

#include "services/IRewardedAds.h"
#include "services/PublishingSignals.h"

namespace Quillo {

// Videos for a reward, from the native kit. One at a time: a request meanwhile fails by itself.
class NexaRewardedAdsProvider : public Engine::Shared, public IRewardedAds {
 public:
  Engine::Ref<Engine::Promise<bool>> ShowAd() override;
  bool IsAdReady() override;
  bool IsAdPlaying() override { return isAdPlaying; }

  void Wire(Engine::Injector& from) override;
  void SetUp() override;

 private:
  void OnClosed(bool watched);

  Engine::Ref<RewardedAdReadySignal> rewardedAdReadySignal;
  Engine::Ref<RewardedAdWillShowSignal> rewardedAdWillShowSignal;
  Engine::Ref<RewardedAdClosedSignal> rewardedAdClosedSignal;
  Engine::Ref<Engine::Promise<bool>> adClosedPromise;  // of the video that plays
  bool isAdPlaying = false;
};

}  // namespace Quillo
