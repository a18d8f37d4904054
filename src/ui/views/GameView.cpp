#include "ui/views/GameView.h"

#include "data/models/GameStateModel.h"
#include "engine/device/Console.h"
#include "engine/device/Logger.h"
#include "engine/wiring/Injector.h"
#include "kernel/app/GameApplication.h"
#include "kernel/app/IModuleContainer.h"
#include "kernel/signals/LifecycleSignals.h"
#include "kernel/wiring/GameRoot.h"
#include "kernel/wiring/WiringRoot.h"

namespace Quillo {

using Engine::Ref;

void GameView::Wire(Engine::Injector& from) {
  View::Wire(from);
  from.Into(startSignal, sceneStartSignal, gameStateModel, logger);
}

void GameView::WhenCreated() {
  View::WhenCreated();
  RegisterOnce();
}

void GameView::WhenStarted() {
  View::WhenStarted();
  RegisterOnce();
}

void GameView::RegisterOnce() {
  if (_isRegisterFired) return;
  RegisterView();
  if (!registeredWithContext) return;
  _isRegisterFired = true;
  OnRegister();
}

void GameView::WhenDestroyed() {
  if (registeredWithContext) OnUnRegister();
  View::WhenDestroyed();
}

void GameView::RegisterWithContextType(ViewType viewType) {
  const Ref<IGameApplication> application = GameApplication::Instance();
  if (registeredWithContext || !application) return;
  const Ref<WiringRoot> wiring = application->GetModuleContainer()->Get<WiringRoot>();
  if (!wiring || !wiring->GetContext()) return;  // a message box of the start-up does without
  if (viewType == ViewType::MainView) return Join(wiring->GetContext());
  const Ref<GameRoot> gameRoot = wiring->GetGameRoot();
  if (!gameRoot) return Engine::LogError("Error loading game context, Game Root (the bootstrap) is null");
  Join(gameRoot->GetContext());
}

void GameView::OnRegister() {
  AddListeners();
  SetTag();
}

void GameView::SetTag() { _tag = Engine::ShortClassName(typeid(*this)); }

void GameView::OnUnRegister() {
  Leave();
  RemoveListeners();
}

}  // namespace Quillo
