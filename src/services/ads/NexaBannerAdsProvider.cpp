#include "services/ads/NexaBannerAdsProvider.h"

#include "engine/canvas/Canvas.h"
#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/values/Format.h"
#include "engine/wiring/Injector.h"

namespace Quillo {

using Engine::Promise;

namespace {

// The new one is in place before anybody hears of the old one.
void ResolveAndRenew(Engine::Ref<Promise<>>& promise) { std::exchange(promise, Engine::Make<Promise<>>())->Resolve(); }

}  // namespace

void NexaBannerAdsProvider::Wire(Engine::Injector& from) {
  from.Into(bannerAdsShownSignal, bannerAdsHiddenSignal, bannerAdsWillDisplaySignal, bannerAdsClosedSignal);
}

Engine::Ref<Promise<>> NexaBannerAdsProvider::Show() {
  Engine::Log("NexaBannerAdsProvider: showing banner ads");
  return showBannersPromise;
}

Engine::Ref<Promise<>> NexaBannerAdsProvider::Hide() {
  Engine::Log("NexaBannerAdsProvider: hiding banner ads");
  return hideBannersPromise;
}

float NexaBannerAdsProvider::GetAdHeightInPercentage() {
  const float dpi = Engine::TheDevice().dotsPerInch;
  const float scale = dpi / 160;
  const float screenHeight = Engine::ScreenSize().y;
  const float percent = scale * GetAdHeight() / screenHeight;
  Engine::Log(
      Engine::Format(" ScreenDPI: {0} BannerScale: {1} Banner Height: {2} Screen Height: {3} Banner Percent:  {4}", dpi,
                     scale, GetAdHeight(), screenHeight, percent));
  return percent;
}

void NexaBannerAdsProvider::OnBannerStatusChanged(int height) {
  isActive = height > 0;
  if (isActive) {
    ResolveAndRenew(showBannersPromise);
    bannerAdsShownSignal->Dispatch();
  } else {
    ResolveAndRenew(hideBannersPromise);
    bannerAdsHiddenSignal->Dispatch();
  }
}

}  // namespace Quillo
