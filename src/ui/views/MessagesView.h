/*
 * Declares a badge that stores no count, only its sources, the choice between them and the objects
 * to switch. The signals reach the private handlers, which lead to UpdateCounterUI, and that
 * counts before it shows anything.
 */
#pragma once

#include "services/social/RequestReceivedSignal.h"
#include "ui/views/GameView.h"

namespace Engine {
class Text;
}

namespace Quillo {

class EventSystemService;
class RequestStateModel;
struct EventEndedSignal;

// The badge on an inbox button: how many friends' requests and ended events wait for the player.
class MessagesView : public MainView {
 public:
  // Events and Requests pick one source each, and All adds the two.
  enum class MessagesViewCounterType : std::int32_t { Events, Requests, All };

  int CalcMessagesCount() const;
  void UpdateCounterUI();
  // Switches the two groups of objects against each other and leaves the number as it is.
  void ShowCircleAndCounter(bool enabled);

  void Wire(Engine::Injector& from) override;
  void OnRegister() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  // Both handlers ignore what the signal carries and count again, so a repeated signal can't add
  // twice.
  void OnRequestsReceived(const std::vector<Engine::Ref<RequestStateData>>&) { UpdateCounterUI(); }
  void OnEventEnded(const std::string&) { UpdateCounterUI(); }

  Engine::Ref<RequestStateModel> requestsStateModel;
  Engine::Ref<RequestReceivedSignal> requestReceivedSignal;
  Engine::Ref<EventSystemService> eventSystemService;
  Engine::Ref<EventEndedSignal> eventEndedSignal;
  // Comes from Fields, unlike the references above, which the injector fills.
  Engine::Ref<Engine::Text> newCounter;
  MessagesViewCounterType messagesType = MessagesViewCounterType::Events;
  std::vector<Engine::Ref<Engine::GameObject>> newMessagesArrivedUI;  // shown while something waits
  std::vector<Engine::Ref<Engine::GameObject>> noNewMessagesUI;       // and these while nothing does
};

inline std::span<const Engine::EnumName> NamesOf(MessagesView::MessagesViewCounterType) {
  return Engine::ReadNames<MessagesView::MessagesViewCounterType>();
}

}  // namespace Quillo
