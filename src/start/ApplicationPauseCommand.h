#pragma once

#include "engine/device/Console.h"
#include "engine/wiring/Commands.h"

namespace Quillo {

class ApplicationPauseCommand : public Engine::Command {
 public:
  void Execute() { Engine::Log("ApplicationPauseCommand -------------------->"); }
};

}  // namespace Quillo
