#pragma once

#include <functional>

#include "engine/wiring/Event.h"
#include "engine/world/Component.h"

namespace Quillo {

// The publisher's page at the start of a session.
class QOPCrossPromotion {
 public:
  static Engine::Event<bool> ReadyEvent;

  static bool Show(const std::string& location, std::function<void()> onContinue);  // whether the kit shows one
  static bool IsReady();

  class CrossPromotionDelegate : public Engine::Component {
   public:
    void OnCrossPromotionReady(const std::string& json);
    void OnCrossPromotionShown(const std::string& json);
    void OnCrossPromotionClosed(const std::string& json);
  };
};

}  // namespace Quillo
