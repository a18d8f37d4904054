#pragma once

// Buttons of the platform's game service, and of the social network.

#include "ui/views/GameView.h"

namespace Engine {
class Button;
}

namespace Quillo {

class ISocialNetworkService;
class ISocialService;
class NetworkCheck;
class SocialStateModel;
class SoundManager;
struct RequestShowAchievementsSignal;
struct RequestShowLeaderboardSignal;

// Opens a page of the game service. The first tap signs a player in who is not yet; the next one opens the page.
class GameServiceButtonView : public MainView {
 public:
  void Wire(Engine::Injector& from) override;

 protected:
  // Each does what helps when it is not so.
  bool IsConnected();
  bool IsSignedIn();

  Engine::Ref<SoundManager> soundManager;

 private:
  Engine::Ref<NetworkCheck> networkCheck;
  Engine::Ref<ISocialService> socialService;
};

class AchievementsButtonView : public GameServiceButtonView {
 public:
  void OnClick();

  void Wire(Engine::Injector& from) override;

 private:
  Engine::Ref<RequestShowAchievementsSignal> showAchievementsSignal;
};

class LeaderboardButtonView : public GameServiceButtonView {
 public:
  void OnClick();

  void Wire(Engine::Injector& from) override;

 private:
  Engine::Ref<RequestShowLeaderboardSignal> showLeaderboardSignal;
};

// Logs in to the social network.
class FacebookLoginButtonView : public MainView {
 public:
  void Login();
  void OnLogin(const std::string& /*network*/) { UpdateUIAfterLogin(); }
  void RefreshUI() { UpdateUIBeforeLogin(); }
  bool IsLoggedInAndVerified() const;  // the account is also the one that the player's record names

  virtual void UpdateUIBeforeLogin() {}
  virtual void UpdateUIAfterLogin();

  void Wire(Engine::Injector& from) override;
  void OnRegister() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<ISocialNetworkService> socialNetwork;
  Engine::Ref<SocialStateModel> socialStateModel;
  Engine::Ref<Engine::Button> _button;
  bool HideAfterLogin = true;
  bool DisableAfterLogin = false;
};

// Invites friends, or logs in first.
class InviteFriendsButtonView : public MainView {
 public:
  void OnClick();

  void Wire(Engine::Injector& from) override;

 private:
  Engine::Ref<ISocialNetworkService> socialNetwork;
};

}  // namespace Quillo
