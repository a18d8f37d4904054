#pragma once

#include <functional>
#include <string>

#include "engine/device/Console.h"
#include "engine/routine/Routine.h"
#include "engine/values/Format.h"

namespace Brisel {

// Questions and notes of the device itself, over the game.
class ZunaNative {
 public:
  using Action = std::function<void()>;  // may be none

  // The second button may be empty.
  static Engine::Routine ShowAlertView(std::string title, std::string message, std::string button, Action buttonAction,
                                       std::string otherButton, Action otherButtonAction);
  static void ShowPrompt(const std::string& message);

  static void Log(const std::string& message) { Engine::LogError(message); }
  template <class... Values>
  static void Log(const std::string& format, const Values&... values) {
    Engine::LogError(Engine::Format(format, values...));
  }
};

class QbLog {
 public:
  static void ShowPopMsg(const std::string& pMsg, float /*pDuration*/) { ZunaNative::ShowPrompt(pMsg); }
};

}  // namespace Brisel
