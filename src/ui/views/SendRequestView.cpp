/*
 * Sends a request to a friend and shows by the button whether one has gone out. The friend list
 * must be filled before OnRegister, which decides whether the entry is shown at all.
 */
#include "ui/views/SendRequestView.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/render/Sprite.h"
#include "services/ISocialService.h"
#include "services/social/RequestsManager.h"
#include "sync/NetworkCheck.h"

namespace Quillo {

void SendRequestView::Wire(Engine::Injector& from) {
  MainView::Wire(from);
  from.Into(requestManager, networkCheck, socialService);
}

void SendRequestView::OnRegister() {
  MainView::OnRegister();
  const bool reachable = networkCheck->HasInternetConnection() && socialService->IsAuthenticated();
  const bool own = !friendID.empty() && requestManager->IsPlayerID(friendID[0]);
  // Offline, signed out or on the player's own entry, the whole object goes, not just the button.
  if (!reachable || own) return Object().SetActive(false);
  if (!friendID.empty()) ShowSent(IsSent());
}

// Needs a non-empty friendID, which both callers test beforehand.
bool SendRequestView::IsSent() const { return requestManager->CheckStatus(friendID[0], RequestStatus::Sent); }

void SendRequestView::ShowSent(bool sent) {
  sendRequestButton->SetInteractable(!sent);
  sendRequestButton->Get<Engine::Image>()->SetSprite(sent ? requestSent : requestAvailable);
}

void SendRequestView::OnClick() {
  if (friendID.empty() || IsSent()) return;
  // The whole list goes to the manager, though the status check looks at the first id only.
  requestManager->SendRequest(friendID, requestType);
  // Switches at once, without waiting for a result.
  ShowSent(true);
  Engine::Log("<b>RequestManagerView:</b> SendRequest fired!");
}

void SendRequestView::Fields(Engine::Archive& fields) {
  MainView::Fields(fields);
  fields("sendRequestButton", sendRequestButton)("requestType", requestType);
  fields("requestSent", requestSent)("requestAvailable", requestAvailable);
}

}  // namespace Quillo
