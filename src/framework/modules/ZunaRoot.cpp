/*
 * Reaches the game's context through the application, its `WiringRoot` and the game root,
 * answering none if one of these three is missing.
 */
#include "framework/modules/ZunaRoot.h"

#include "kernel/app/GameApplication.h"
#include "kernel/app/IModuleContainer.h"
#include "kernel/wiring/GameContext.h"
#include "kernel/wiring/GameRoot.h"
#include "kernel/wiring/WiringRoot.h"

namespace Brisel {

Engine::Ref<Engine::Context> ZunaRoot::Context() {
  const Engine::Ref<Quillo::IGameApplication> application = Quillo::GameApplication::Instance();
  if (!application) return nullptr;
  const Engine::Ref<Quillo::WiringRoot> wiring = application->GetModuleContainer()->Get<Quillo::WiringRoot>();
  return wiring && wiring->GetGameRoot() ? wiring->GetGameRoot()->GetContext() : nullptr;
}

// Uses the context without a check, so it may be called only once the game root exists.
Engine::CommandBinder& ZunaRoot::Commands() { return Context().As<Quillo::BaseContext>()->Commands(); }

}  // namespace Brisel
