#include "kernel/wiring/GameContext.h"

#include "kernel/commands/FirstSceneLoadedCommand.h"
#include "kernel/signals/LifecycleSignals.h"
#include "kernel/signals/PublishingSignals.h"
#include "kernel/wiring/Bindings.h"

namespace Quillo {
namespace {

// These two signals and what they lead to are the game's own: from now on nobody sends the application's.
void BindLifecycle(BaseContext& context) {
  context.Bind<StartSignal>();
  context.Bind<OnDestroySignal>();
  context.Rebind<FirstSceneLoadedSignal>().CrossContext();
  context.Rebind<NexaSessionStartSignal>().CrossContext();
  context.Commands().Bind<FirstSceneLoadedSignal, FirstSceneLoadedCommand>(Engine::Order::Together,
                                                                           Engine::Times::Once);
}

// One for each room.
constexpr void (*Rooms[])(BaseContext& context) = {BindLifecycle, BindGameServices, BindGameFramework};

}  // namespace

GameContext::GameContext(Engine::GameObject& view) : BaseContext(view) {
  for (const auto bind : Rooms) bind(*this);
}

}  // namespace Quillo
