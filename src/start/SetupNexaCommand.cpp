#include "start/SetupNexaCommand.h"

#include "services/INexaCoreInitializer.h"

namespace Quillo {

void SetupNexaCommand::Wire(Engine::Injector& from) {
  GameCommand::Wire(from);
  from.Into(nexaCoreInitializer);
}

void SetupNexaCommand::Execute() {
  logger->Log(Tag, "Execute");
  const auto started = nexaCoreInitializer->Init();
  started->Then(this, [this] { Release(); });
  started->Catch(this, [this](const std::string&) { Release(); });  // the game is played without the kit
  Retain();
}

}  // namespace Quillo
