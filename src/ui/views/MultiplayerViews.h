#pragma once

// Buttons that ask for a match with other players. What a match is, the game that has them decides.

#include "ui/views/GameView.h"

namespace Quillo {

class NetworkCheck;
struct RequestMultiplayerInviteSignal;
struct RequestMultiplayerMatchSignal;
struct RequestMultiplayerQuickMatchSignal;
struct RequestMultiplayerWaitingRoomSignal;

class MultiplayerButtonView : public MainView {
 public:
  void OnClick();

  void Wire(Engine::Injector& from) override;

 private:
  Engine::Ref<RequestMultiplayerMatchSignal> requestMultiplayerMatchSignal;
  Engine::Ref<NetworkCheck> networkCheck;
};

// The three ways into a match that the platform's game service has.
class AndroidMultiplayerView : public GameView {
 public:
  void OnQuickMatchClick();
  void OnInviteClick();
  void OnWaitingForInviteClick();

  void Wire(Engine::Injector& from) override;

 private:
  Engine::Ref<RequestMultiplayerQuickMatchSignal> multiplayerQuickMatch;
  Engine::Ref<RequestMultiplayerInviteSignal> multiplayerInvite;
  Engine::Ref<RequestMultiplayerWaitingRoomSignal> multiplayerWaitForInvite;
};

}  // namespace Quillo
