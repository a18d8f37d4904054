#pragma once

#include "services/IBannerAds.h"

namespace Quillo {

// Says that it shows banners, and has none. Requests fail.
class NullBannerAds : public Engine::Shared, public IBannerAds {
 public:
  NullBannerAds();

  bool IsShowing() const override { return true; }
  Engine::Ref<Engine::Promise<>> Show() override;
  Engine::Ref<Engine::Promise<>> Hide() override { return Show(); }
  bool IsAlignedToTop() override { return false; }
  float GetAdHeight() override { return 0; }
  float GetAdHeightInPercentage() override { return 0; }
  bool IsActive() override { return false; }
};

}  // namespace Quillo
