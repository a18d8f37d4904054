#pragma once

#include "services/IRewardedAds.h"

namespace Quillo {

// Always ready with a video that nobody watches.
class NullRewardedAds : public Engine::Shared, public IRewardedAds {
 public:
  Engine::Ref<Engine::Promise<bool>> ShowAd() override {
    promise->Resolve(false);
    return promise;
  }
  bool IsAdReady() override { return true; }
  bool IsAdPlaying() override { return false; }

 private:
  Engine::Ref<Engine::Promise<bool>> promise = Engine::Make<Engine::Promise<bool>>();
};

}  // namespace Quillo
