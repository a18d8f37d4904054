#pragma once

#include <functional>

#include "engine/wiring/Event.h"
#include "engine/world/Component.h"

namespace Quillo {

// The stand with the publisher's other games.
class QOPPromotion {
 public:
  static Engine::Event<bool> ReadyEvent;

  static bool ShowStand(const std::string& location, std::function<void()> onContinue);  // whether the kit shows it
  static bool IsReady();

  class PromotionDelegate : public Engine::Component {
   public:
    void OnPromotionLoaded(const std::string& json);
    void OnPromotionClosed(const std::string& json);
  };
};

}  // namespace Quillo
