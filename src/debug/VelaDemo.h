/*
 * Passes button presses straight on to the banner service and the interstitial signal, without
 * looking at what comes of them.
 */
#pragma once

#include "engine/wiring/Injector.h"
#include "kernel/publishing/ApplicationLocation.h"
#include "services/IBannerAds.h"
#include "services/PublishingSignals.h"
#include "ui/views/GameView.h"

namespace Quillo {

// Buttons that try the advertisements.
class VelaDemo : public GameView {
 public:
  void ShowBanners() { bannersAds->Show(); }
  void HideBanners() { bannersAds->Hide(); }
  void ShowInterstitial() { requestInterstitialSignal->Dispatch(ApplicationLocation()); }

  // Must have run before the first press, since the methods above use both references at once.
  void Wire(Engine::Injector& from) override {
    GameView::Wire(from);
    from.Into(bannersAds, requestInterstitialSignal);
  }

 private:
  Engine::Ref<IBannerAds> bannersAds;
  Engine::Ref<RequestInterstitialSignal> requestInterstitialSignal;
};

}  // namespace Quillo
