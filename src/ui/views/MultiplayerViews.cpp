/*
 * Turns clicks into signals that ask for a match, and leaves the rest to whoever listens.
 * MultiplayerButtonView looks for a connection first and shows a popup without one, in which case
 * nothing is dispatched. AndroidMultiplayerView has no such check: each of its three clicks
 * dispatches its own signal directly.
 */
#include "ui/views/MultiplayerViews.h"

#include "kernel/signals/ViewSignals.h"
#include "sync/NetworkCheck.h"

namespace Quillo {

void MultiplayerButtonView::Wire(Engine::Injector& from) {
  MainView::Wire(from);
  from.Into(requestMultiplayerMatchSignal, networkCheck);
}

void MultiplayerButtonView::OnClick() {
  if (!networkCheck->HasInternetConnection()) return networkCheck->ShowNoConnectionPopup();
  requestMultiplayerMatchSignal->Dispatch();
}

void AndroidMultiplayerView::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(multiplayerQuickMatch, multiplayerInvite, multiplayerWaitForInvite);
}

void AndroidMultiplayerView::OnQuickMatchClick() { multiplayerQuickMatch->Dispatch(); }
void AndroidMultiplayerView::OnInviteClick() { multiplayerInvite->Dispatch(); }
void AndroidMultiplayerView::OnWaitingForInviteClick() { multiplayerWaitForInvite->Dispatch(); }

}  // namespace Quillo
