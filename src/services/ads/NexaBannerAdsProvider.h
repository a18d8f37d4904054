#pragma once

#include "services/IBannerAds.h"

namespace Quillo {

// Tells the game of banners. The native kit reports none, so they never become active and requests stay open.
class NexaBannerAdsProvider : public Engine::Shared, public IBannerAds {
 public:
  bool IsShowing() const override { return isActive; }
  Engine::Ref<Engine::Promise<>> Show() override;
  Engine::Ref<Engine::Promise<>> Hide() override;
  bool IsAlignedToTop() override { return false; }
  float GetAdHeight() override { return 0; }
  float GetAdHeightInPercentage() override;
  bool IsActive() override { return isActive; }

  // For a kit with banners.
  void OnBannerStatusChanged(int height);  // 0: gone
  void OnModalViewShown() { bannerAdsWillDisplaySignal->Dispatch(); }
  void OnModalViewClosed() { bannerAdsClosedSignal->Dispatch(); }

  void Wire(Engine::Injector& from) override;

 private:
  Engine::Ref<Engine::Promise<>> showBannersPromise = Engine::Make<Engine::Promise<>>();
  Engine::Ref<Engine::Promise<>> hideBannersPromise = Engine::Make<Engine::Promise<>>();
  bool isActive = false;
};

}  // namespace Quillo
