/*
 * Ties a popup's AppModalView to the back key and to two game signals. Once the view reports that
 * it has opened, this component registers with the back button service and dispatches the opened
 * signal with its id; once closing is complete it unregisters and dispatches the closed signal. A
 * back press only asks the AppModalView to close, so the clean-up comes through the same event as
 * for any other way of closing.
 */
#include "ui/modals/BaseModalView.h"

#include "data/signals/GameSignals.h"
#include "engine/wiring/Injector.h"
#include "kernel/services/IBackButtonService.h"
#include "ui/modals/AppModalView.h"

namespace Quillo {

void BaseModalView::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(backButtonService, modalClosedSignal, modalOpenedSignal);
}

void BaseModalView::WhenCreated() {
  _appModalView = Get<AppModalView>();  // the listeners are added in the base's step
  GameView::WhenCreated();
}

void BaseModalView::AddListeners() {
  GameView::AddListeners();
  // These handlers are virtual, so an override is what runs here: an empty
  // SubscribeToBackButtonEvent in a subclass keeps it off the back button service.
  _appModalView->OpenCompleteEvent.Add(this, &BaseModalView::SubscribeToBackButtonEvent);
  _appModalView->OpenCompleteEvent.Add(this, &BaseModalView::OnModalOpenComplete);
  _appModalView->CloseCompleteEvent.Add(this, &BaseModalView::UnSubscribeFromBackButtonEvent);
  _appModalView->CloseCompleteEvent.Add(this, &BaseModalView::OnModalCloseComplete);
}

void BaseModalView::RemoveListeners() {
  GameView::RemoveListeners();
  _appModalView->OpenCompleteEvent.Remove(this, &BaseModalView::SubscribeToBackButtonEvent);
  _appModalView->OpenCompleteEvent.Remove(this, &BaseModalView::OnModalOpenComplete);
  _appModalView->CloseCompleteEvent.Remove(this, &BaseModalView::UnSubscribeFromBackButtonEvent);
  _appModalView->CloseCompleteEvent.Remove(this, &BaseModalView::OnModalCloseComplete);
}

void BaseModalView::SubscribeToBackButtonEvent() { backButtonService->AddListener(Engine::Ref(this)); }

void BaseModalView::UnSubscribeFromBackButtonEvent() { backButtonService->RemoveListener(Engine::Ref(this)); }

void BaseModalView::OnModalOpenComplete() { modalOpenedSignal->Dispatch(GetId()); }

void BaseModalView::OnModalCloseComplete() { modalClosedSignal->Dispatch(GetId()); }

bool BaseModalView::HandleBackButtonPress() {
  // A popup in the background has its object switched off but stays subscribed until it has
  // closed, so a press can arrive here while it is hidden.
  if (Object().IsActive()) CloseModalView();
  return true;
}

void BaseModalView::CloseModalView() { Get<AppModalView>()->Close(); }

}  // namespace Quillo
