#pragma once

#include "kernel/commands/GameCommand.h"

namespace Quillo {

class IBannerAds;
class ILocationManager;
class IPopupHandle;
struct LocationResult;
struct RequestBannersSignal;

// Opens the stand with the publisher's other games. Banners make room for it.
class ShowAppShelfCommand : public GameCommand {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute();

 private:
  void OnShown(const LocationResult& result);
  void OnClosed(const LocationResult& result);

  Engine::Ref<ILocationManager> locationManager;
  Engine::Ref<IBannerAds> bannerAds;
  Engine::Ref<RequestBannersSignal> requestBannersSignal;
  Engine::Ref<IPopupHandle> popup_;
  bool bannersWereHidden_ = false;
};

}  // namespace Quillo
