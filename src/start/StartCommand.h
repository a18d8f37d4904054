#pragma once

#include "engine/wiring/Commands.h"

namespace Quillo {

class GameStateModel;

// Marks the game as started and brings up its main controller.
class StartCommand : public Engine::Command {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute();

 private:
  Engine::Ref<GameStateModel> gameStateModel;
};

}  // namespace Quillo
