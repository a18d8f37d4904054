#pragma once

#include "engine/wiring/Event.h"
#include "engine/world/Component.h"

namespace Quillo {

// Starts the publisher's native kit and receives what it tells about itself.
class QOPCore {
 public:
  static Engine::Event<bool> PauseGameMusicEvent;  // pause, or go on
  static Engine::Event<> OnNewQOPSessionEvent;

  static void Setup();
  static bool OnBackPressed();  // whether the kit took the back key
  static bool IsConnectedToTheInternet();

  // The scene object to which the kit sends its messages.
  static constexpr const char* ReceiverName = "QOPlugins";

  class CoreDelegate : public Engine::Component {
   public:
    void OnNewQOPSession(const std::string& json);
  };
};

}  // namespace Quillo
