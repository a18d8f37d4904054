#pragma once

#include <functional>

#include "engine/wiring/Event.h"
#include "engine/world/Component.h"

namespace Quillo {

// Full-screen advertisements of the native kit.
class QOPInterstitials {
 public:
  static Engine::Event<bool> ReadyEvent;

  static bool Show(const std::string& location, std::function<void()> onContinue);  // whether the kit shows one
  static bool IsReady();

  class InterstitialsDelegate : public Engine::Component {
   public:
    void OnInterstitialLoaded(const std::string& json);
    void OnInterstitialShown(const std::string& json);
    void OnInterstitialClosed(const std::string& json);
  };
};

}  // namespace Quillo
