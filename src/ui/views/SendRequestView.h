#pragma once

#include "services/social/RequestStateModel.h"
#include "ui/views/GameView.h"

namespace Engine {
class Button;
class Sprite;
}  // namespace Engine

namespace Quillo {

class ISocialService;
class NetworkCheck;
class RequestsManager;

// On a friend's entry in a list: sends an invitation, a gift or a call for help, once. Whoever places it fills in
// the friend before the object is first activated.
class SendRequestView : public MainView {
 public:
  std::vector<std::string> friendID;  // player ids, of which the first is asked for

  void OnClick();

  void Wire(Engine::Injector& from) override;
  void OnRegister() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void ShowSent(bool sent);
  bool IsSent() const;

  Engine::Ref<RequestsManager> requestManager;
  Engine::Ref<NetworkCheck> networkCheck;
  Engine::Ref<ISocialService> socialService;
  Engine::Ref<Engine::Button> sendRequestButton;
  Engine::Ref<Engine::Sprite> requestSent;
  Engine::Ref<Engine::Sprite> requestAvailable;
  RequestType requestType = RequestType::invite;
};

}  // namespace Quillo
