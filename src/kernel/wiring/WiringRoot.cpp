/*
 * Makes the main context before the game root, then leaves the start signal to a routine. The flag
 * that routine sets and the main context's command state together tell whether start-up is still
 * going on.
 */
#include "kernel/wiring/WiringRoot.h"

#include "kernel/logging/CoreLogger.h"
#include "kernel/tasks/EnumerableAction.h"
#include "kernel/wiring/GameRoot.h"
#include "kernel/wiring/MainContext.h"

namespace Quillo {

Engine::Ref<ITask> WiringRoot::GetInitializer(const Engine::Ref<IModuleContainer>& moduleContainer) {
  _moduleContainer = moduleContainer;
  return FromEnumerableAction(EnumerableAction::NullAction);
}

void WiringRoot::StartModule() {
  CoreLogger::LogDebug("WiringRoot", "StartModule");
  _mainContext = Engine::Make<MainContext>(Object());
  _gameRoot = Engine::GameObject::Create("GameRoot")->Add<GameRoot>();
  _gameRoot->Init(Object());
  StartRoutine(SendStartSignal());
}

Engine::Routine WiringRoot::SendStartSignal() {
  co_await Engine::EndOfFrame();
  _mainContext->SendStartSignal();
  _startSignalSent = true;
}

bool WiringRoot::IsStarting() const {
  // Before StartModule the game root is null and the answer is false. Until the signal has gone
  // out the unset flag alone keeps the answer true, so the wait for the end of the frame counts as
  // starting.
  return _gameRoot && _gameRoot->GetContext() && (!_startSignalSent || _mainContext->Commands().IsBusy());
}

Engine::Ref<Engine::Context> WiringRoot::GetContext() const { return _mainContext; }

void WiringRoot::WhenDestroyed() {
  // Null when destruction comes before StartModule.
  if (_mainContext) _mainContext->SendOnDestroySignal();
  TaskFactory::WhenDestroyed();
}

}  // namespace Quillo
