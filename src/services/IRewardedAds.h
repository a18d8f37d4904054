#pragma once

#include "engine/wiring/Promise.h"

namespace Quillo {

class IRewardedAds {
 public:
  virtual ~IRewardedAds() = default;
  virtual Engine::Ref<Engine::Promise<bool>> ShowAd() = 0;  // whether the video was watched
  virtual bool IsAdReady() = 0;
  virtual bool IsAdPlaying() = 0;
};

}  // namespace Quillo
