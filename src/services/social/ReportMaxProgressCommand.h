#pragma once

#include "data/server/ISyncService.h"
#include "engine/device/Console.h"
#include "engine/wiring/Commands.h"
#include "engine/wiring/Injector.h"

namespace Quillo {

// Tells the game server how far the player has come, for a game with levels to bind to its signal.
class ReportMaxProgressCommand : public Engine::Command {
 public:
  void Wire(Engine::Injector& from) override { from.Into(syncService); }
  void Execute(int levelReached) {
    Engine::Log("ReportMaxProgressCommand.Execute : reporting max progress for new level reached - " +
                std::to_string(levelReached));
    syncService->ReportMaxProgress(levelReached);
  }

 private:
  Engine::Ref<ISyncService> syncService;
};

}  // namespace Quillo
