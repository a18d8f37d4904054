#pragma once

#include "kernel/commands/GameCommand.h"

namespace Quillo {

class INexaCoreInitializer;

// Starts the publisher's native kit and waits for it.
class SetupNexaCommand : public GameCommand {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute();

 private:
  Engine::Ref<INexaCoreInitializer> nexaCoreInitializer;
};

}  // namespace Quillo
