#include "ui/modals/AppModalView.h"

#include "engine/world/World.h"

namespace Quillo {

void AppModalView::Open() {
  if (_state == States::Opening || _state == States::Open) return;
  Object().SetActive(true);
  _state = States::Opening;
  OpenEvent.Raise();
  if (_state == States::Opening) OnOpen();  // a handler may have closed it
}

void AppModalView::OnOpenComplete() {
  _state = States::Open;
  OpenCompleteEvent.Raise();
}

void AppModalView::Close() {
  if (_state == States::Closing) return;
  if (_state == States::Opening) return OnCloseComplete();
  _state = States::Closing;
  _isInBackground ? OnCloseComplete() : OnClose();
}

void AppModalView::OnCloseComplete() {
  _state = States::Closed;
  Object().SetActive(false);
  CloseCompleteEvent.Raise();
}

void AppModalView::MoveToBackground() {
  if (_state == States::Closing) return OnCloseComplete();
  _isInBackground = true;
  Object().SetActive(false);
}

void AppModalView::RetunToForeground() {
  if (_state == States::Closing) return;
  _isInBackground = false;
  Object().SetActive(true);
}

// Whoever waits for the end of a popup hears of it also when the popup was just taken away.
void AppModalView::WhenDestroyed() {
  Component::WhenDestroyed();
  if (IsOpen() && !Engine::TheWorld().IsQuitting()) OnCloseComplete();
}

}  // namespace Quillo
