/*
 * Logs whether banners are active and shows them if they are; otherwise it does nothing more, so
 * it can be run without checking first.
 */
#pragma once

#include "engine/values/Format.h"
#include "kernel/commands/GameCommand.h"
#include "services/IBannerAds.h"

namespace Quillo {

class ShowBannersCommand : public GameCommand {
 public:
  void Wire(Engine::Injector& from) override {
    GameCommand::Wire(from);
    from.Into(bannerAds);
  }
  void Execute() {
    logger->Log(Tag, Engine::Format("ShowBannersCommand - Banners Active: {0}", bannerAds->IsActive()));
    if (bannerAds->IsActive()) bannerAds->Show();
  }

 private:
  Engine::Ref<IBannerAds> bannerAds;
};

}  // namespace Quillo
