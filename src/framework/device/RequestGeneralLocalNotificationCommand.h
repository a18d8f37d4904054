#pragma once

#include "kernel/commands/GameCommand.h"

namespace Brisel {

// The place for a reminder when the player leaves the game. This one asks for none.
class RequestGeneralLocalNotificationCommand : public Quillo::GameCommand {
 public:
  bool IsTestMode = false;
  virtual void Execute() {}
};

}  // namespace Brisel
