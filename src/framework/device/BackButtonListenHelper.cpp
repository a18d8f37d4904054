#include "framework/device/BackButtonListenHelper.h"

#include "engine/wiring/Injector.h"
#include "framework/load/ZunaWait.h"
#include "kernel/services/IBackButtonService.h"

namespace Brisel {

void BackButtonListenHelper::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(BackButtonService);
}

void BackButtonListenHelper::AddListeners() {
  GameView::AddListeners();
  RegisterListener(ListenStartPoint::OnRegister);
}

void BackButtonListenHelper::WhenStarted() {
  GameView::WhenStarted();
  RegisterListener(ListenStartPoint::OnStart);
  StartRoutine(ZunaWait::WaitForFrame(1, [this] { RegisterListener(ListenStartPoint::AfterStart); }));
}

void BackButtonListenHelper::RemoveListeners() {
  UnRegisterListener();
  GameView::RemoveListeners();
}

void BackButtonListenHelper::RegisterListener(ListenStartPoint startPoint) {
  if (_isListening || startPoint != _listenStartPoint) return;
  _isListening = true;
  SubscribeToBackButtonEvent();
}

void BackButtonListenHelper::UnRegisterListener() {
  if (!_isListening) return;
  UnSubscribeFromBackButtonEvent();
  _isListening = false;
}

void BackButtonListenHelper::SubscribeToBackButtonEvent() { BackButtonService->AddListener(Engine::Ref(this)); }
void BackButtonListenHelper::UnSubscribeFromBackButtonEvent() { BackButtonService->RemoveListener(Engine::Ref(this)); }

bool BackButtonListenHelper::HandleBackButtonPress() {
  const auto owner = Get<IBackButtonOwner>();
  if (!owner || !owner->IsBackButtonHeld()) return false;
  if (owner->IsShowed() && Object().IsActive()) owner->TriggerCloseButton();
  return true;
}

void BackButtonListenHelper::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("_listenStartPoint", _listenStartPoint);
}

}  // namespace Brisel
