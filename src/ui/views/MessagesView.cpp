/*
 * Counts what waits for the player and turns that into a badge. Registration draws it once; after
 * that either signal has it counted afresh from the event service and the request model, so no
 * running total is kept. Wire must have filled the references first, since they are used without a
 * null test.
 */
#include "ui/views/MessagesView.h"

#include "data/signals/GameSignals.h"
#include "engine/canvas/Text.h"
#include "services/live/EventSystemService.h"
#include "services/social/RequestStateModel.h"

namespace Quillo {

void MessagesView::Wire(Engine::Injector& from) {
  MainView::Wire(from);
  from.Into(requestsStateModel, requestReceivedSignal, eventSystemService, eventEndedSignal);
}

void MessagesView::OnRegister() {
  MainView::OnRegister();
  UpdateCounterUI();
}

void MessagesView::AddListeners() {
  MainView::AddListeners();
  requestReceivedSignal->Add(this, &MessagesView::OnRequestsReceived);
  eventEndedSignal->Add(this, &MessagesView::OnEventEnded);
}

void MessagesView::RemoveListeners() {
  // Goes in the reverse order of AddListeners: this view's own listeners leave first, then the
  // base's.
  requestReceivedSignal->Remove(this, &MessagesView::OnRequestsReceived);
  eventEndedSignal->Remove(this, &MessagesView::OnEventEnded);
  MainView::RemoveListeners();
}

int MessagesView::CalcMessagesCount() const {
  const int events = static_cast<int>(eventSystemService->GetEndedEvents().size());
  const int requests = requestsStateModel->NewRequestsCount();
  // With 2 ended events and 3 new requests, Events gives 2 and Requests 3, while All falls to the
  // default and gives 5.
  switch (messagesType) {
    case MessagesViewCounterType::Events:
      return events;
    case MessagesViewCounterType::Requests:
      return requests;
    default:
      return events + requests;
  }
}

void MessagesView::UpdateCounterUI() {
  const int count = CalcMessagesCount();
  ShowCircleAndCounter(count > 0);
  // At zero the text keeps its last number, and only the objects are switched.
  if (count > 0) newCounter->SetText(std::to_string(count));
}

void MessagesView::ShowCircleAndCounter(bool enabled) {
  for (const auto& object : newMessagesArrivedUI) object->SetActive(enabled);
  for (const auto& object : noNewMessagesUI) object->SetActive(!enabled);
}

void MessagesView::Fields(Engine::Archive& fields) {
  MainView::Fields(fields);
  fields("newCounter", newCounter)("messagesType", messagesType);
  fields("newMessagesArrivedUI", newMessagesArrivedUI)("noNewMessagesUI", noNewMessagesUI);
}

}  // namespace Quillo
