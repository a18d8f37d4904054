#pragma once

// A video for a reward, and the clock behind a reward's button.

#include "data/records/GameElementData.h"
#include "ui/views/GameView.h"

namespace Quillo {

class IRewardedAds;
class ServerTime;
class SoundManager;
struct RequestRewardedAdsSignal;

// Offers a reward for a video, when there is one as the button appears.
class RewardedAdsButtonView : public MainView {
 public:
  void OnClick();

  void Wire(Engine::Injector& from) override;
  void OnRegister() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<IRewardedAds> rewardedAds;
  Engine::Ref<RequestRewardedAdsSignal> requestRewardedAdsSignal;
  Engine::Ref<SoundManager> soundManager;
  GameElementType rewardType = GameElementType::Currency;
  std::string key;
  std::int32_t amount = 1;
  bool hideIfNoVideosAvalable = false;
};

// Beside a reward that comes with time: asks the server what time it is when the player is back.
class RewardButtonView : public GameView {
 public:
  void Wire(Engine::Injector& from) override;
  void WhenPaused(bool paused) override;

 private:
  Engine::Ref<ServerTime> serverTime;
};

}  // namespace Quillo
