#pragma once

#include "engine/wiring/Event.h"
#include "engine/world/Component.h"

namespace Quillo {

// What an advertisement has earned, in the kit's own form. The game only hands it on.
struct QOPILRDData {
  std::string json;  // empty for none
};

// The advertisement while the game opens.
class QOPOpenAds {
 public:
  // Also when there was none.
  static Engine::Event<QOPILRDData> OnShowingOpenAdsHasFinished;

  class OpenAdsDelegate : public Engine::Component {
   public:
    void OnOpenAdShown(const std::string& json);
    void OnOpenAdClosed(const std::string& json);
    void CloseLoadingScreen(const std::string& json);
  };
};

}  // namespace Quillo
