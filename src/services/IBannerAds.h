/*
 * An interface for showing and hiding a banner. Requests answer through promises, while the
 * signals are open to anyone who listens.
 */
#pragma once

#include "engine/wiring/Promise.h"
#include "services/PublishingSignals.h"

namespace Quillo {

class IBannerAds {
 public:
  // The interface only declares the signals. An implementation has to make them before anybody
  // listens, as NullBannerAds does in its constructor.
  Engine::Ref<BannerAdsShownSignal> bannerAdsShownSignal;
  Engine::Ref<BannerAdsHiddenSignal> bannerAdsHiddenSignal;
  Engine::Ref<BannerAdsWillDisplaySignal> bannerAdsWillDisplaySignal;
  Engine::Ref<BannerAdsClosedSignal> bannerAdsClosedSignal;

  virtual ~IBannerAds() = default;
  virtual bool IsShowing() const = 0;
  virtual Engine::Ref<Engine::Promise<>> Show() = 0;
  virtual Engine::Ref<Engine::Promise<>> Hide() = 0;
  virtual bool IsAlignedToTop() = 0;
  virtual float GetAdHeight() = 0;
  virtual float GetAdHeightInPercentage() = 0;  // of the screen's height
  virtual bool IsActive() = 0;
};

}  // namespace Quillo
