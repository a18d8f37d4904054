/*
 * Gives a context its command binder and binds its view, and dispatches the start and destroy
 * signals when asked.
 */
#include "kernel/wiring/BaseContext.h"

#include "kernel/signals/LifecycleSignals.h"

namespace Quillo {

BaseContext::BaseContext(Engine::GameObject& view) : _commandBinder(Engine::Make<Engine::CommandBinder>(*this)) {
  // RoutineRunner is injected with its host under this key.
  Bind<Engine::GameObject>(ContextView).ToValue(&view);
}

void BaseContext::SendStartSignal() { GetInstance<StartSignal>()->Dispatch(); }
void BaseContext::SendOnDestroySignal() { GetInstance<OnDestroySignal>()->Dispatch(); }

}  // namespace Quillo
