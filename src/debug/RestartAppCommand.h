#pragma once

#include "engine/play/Program.h"
#include "engine/wiring/Commands.h"

namespace Quillo {

// The game ends as always, and begins anew with the same options.
class RestartAppCommand : public Engine::Command {
 public:
  void Execute() { Engine::RestartProgram(); }
};

}  // namespace Quillo
