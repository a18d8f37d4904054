#pragma once

#include "ui/views/GameView.h"

namespace Quillo {

class IBannerAds;
struct BannerAdsHiddenSignal;
struct BannerAdsShownSignal;

// Lifts its object above the banner while one shows.
class AdjustToBannersHeightView : public GameView {
 public:
  void UpdatePosition();

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void WhenDestroyed() override;

 private:
  void LogPosition(const char* when) const;

  Engine::Ref<IBannerAds> bannerAds;
  Engine::Ref<BannerAdsShownSignal> bannerAdsShownSignal;
  Engine::Ref<BannerAdsHiddenSignal> bannerAdsHiddenSignal;
  float originalY = 0;
};

}  // namespace Quillo
