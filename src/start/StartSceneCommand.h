#pragma once

#include "data/models/GameStateModel.h"
#include "engine/wiring/Commands.h"

namespace Quillo {

// Remembers which scene is on.
class StartSceneCommand : public Engine::Command {
 public:
  void Wire(Engine::Injector& from) override { from.Into(gameStateModel); }
  void Execute(const std::string& sceneName) { gameStateModel->StartScene(sceneName); }

 private:
  Engine::Ref<GameStateModel> gameStateModel;
};

}  // namespace Quillo
