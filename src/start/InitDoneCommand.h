#pragma once

#include "engine/wiring/Commands.h"
#include "kernel/app/GameApplication.h"

namespace Quillo {

// Tells the kernel that everything that is injected is ready.
class InitDoneCommand : public Engine::Command {
 public:
  void Execute() { GameApplication::Instance()->SetWiringServicesInitDone(true); }
};

}  // namespace Quillo
