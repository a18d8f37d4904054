/*
 * Makes the banner signals, so that listeners can be added, and answers requests with a failed
 * promise.
 */
#include "services/NullBannerAds.h"

namespace Quillo {

NullBannerAds::NullBannerAds() {
  bannerAdsShownSignal = Engine::Make<BannerAdsShownSignal>();
  bannerAdsHiddenSignal = Engine::Make<BannerAdsHiddenSignal>();
  bannerAdsWillDisplaySignal = Engine::Make<BannerAdsWillDisplaySignal>();
  bannerAdsClosedSignal = Engine::Make<BannerAdsClosedSignal>();
}

Engine::Ref<Engine::Promise<>> NullBannerAds::Show() {
  // A new promise for each call; Hide gets its answer here too.
  const auto promise = Engine::Make<Engine::Promise<>>();
  promise->Fail("there are no banners");
  return promise;
}

}  // namespace Quillo
