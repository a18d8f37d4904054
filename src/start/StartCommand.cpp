#include "start/StartCommand.h"

#include "data/models/GameStateModel.h"
#include "engine/device/Console.h"
#include "engine/world/Resources.h"
#include "engine/world/Transform.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"

namespace Quillo {

void StartCommand::Wire(Engine::Injector& from) { from.Into(gameStateModel); }

void StartCommand::Execute() {
  gameStateModel->StartGame();
  if (const auto controller = Engine::LoadResource<Engine::GameObject>("ZunaMainController"))
    Engine::Instantiate(controller, &GameApplication::Instance()->GetTransform());
  else
    Engine::LogError("StartCommand: there is no template \"ZunaMainController\"");
}

}  // namespace Quillo
