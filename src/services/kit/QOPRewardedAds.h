#pragma once

#include <functional>

#include "engine/wiring/Event.h"
#include "engine/world/Component.h"

namespace Quillo {

// Videos of the native kit that the player watches for a reward.
class QOPRewardedAds {
 public:
  static Engine::Event<bool> ReadyEvent;
  static Engine::Event<bool, std::string> ReadyEventLocation;

  // Whether the kit shows one. The result tells whether it was watched to its end.
  static bool Show(const std::string& location, std::function<void(bool)> onResult);
  static bool IsReady();

  class RewardedAdsDelegate : public Engine::Component {
   public:
    void OnRewardedAdsReady(const std::string& json);
    void OnRewardedAdsShown(const std::string& json);
    void OnRewardedAdsClosed(const std::string& json);
  };
};

}  // namespace Quillo
