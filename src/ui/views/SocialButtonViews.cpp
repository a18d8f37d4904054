/*
 * Guards the game service's pages and the social network's actions behind the sign-in that each
 * needs. The achievements and leaderboard buttons share two checks from their base, which try to
 * help when they fail. A click that starts a sign-in doesn't go on to the page or the invitation
 * afterwards, so the player has to click again.
 */
#include "ui/views/SocialButtonViews.h"

#include "data/models/SocialStateModel.h"
#include "engine/canvas/Button.h"
#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/values/Format.h"
#include "kernel/logging/PrivateText.h"
#include "kernel/signals/ViewSignals.h"
#include "services/ISocialNetworkService.h"
#include "services/ISocialService.h"
#include "sync/NetworkCheck.h"
#include "ui/sound/SoundManager.h"

namespace Quillo {

void GameServiceButtonView::Wire(Engine::Injector& from) {
  MainView::Wire(from);
  from.Into(soundManager, networkCheck, socialService);
}

bool GameServiceButtonView::IsConnected() {
  if (networkCheck->HasInternetConnection()) return true;
  networkCheck->ShowNoConnectionPopup();
  return false;
}

bool GameServiceButtonView::IsSignedIn() {
  if (socialService->IsAuthenticated()) return true;
  socialService->Authenticate();
  // On iOS the player also gets a popup, besides the attempt to sign in.
  if (Engine::TheDevice().platform == Engine::Platform::Ios) networkCheck->ShowNoSocialServicePopup();
  // False even though a sign-in has just been started, since its result isn't awaited here.
  return false;
}

void AchievementsButtonView::Wire(Engine::Injector& from) {
  GameServiceButtonView::Wire(from);
  from.Into(showAchievementsSignal);
}

void AchievementsButtonView::OnClick() {
  Engine::Log("AchievementsButton.OnClick");
  soundManager->PlayClick();
  // The order matters: without a connection the second check is skipped, so no sign-in is
  // attempted.
  if (IsConnected() && IsSignedIn()) showAchievementsSignal->Dispatch();
}

void LeaderboardButtonView::Wire(Engine::Injector& from) {
  GameServiceButtonView::Wire(from);
  from.Into(showLeaderboardSignal);
}

void LeaderboardButtonView::OnClick() {
  Engine::Log("LeaderBoardButton.OnClick");
  soundManager->PlayClick();
  if (!IsConnected()) return;
  Engine::Log("PassedConnectionCheck");
  if (!IsSignedIn()) return;
  Engine::Log("LeaderBoardButton.IsAuthenticated");
  showLeaderboardSignal->Dispatch();
}

void FacebookLoginButtonView::Wire(Engine::Injector& from) {
  MainView::Wire(from);
  from.Into(socialNetwork, socialStateModel);
}

void FacebookLoginButtonView::OnRegister() {
  MainView::OnRegister();
  // Fetched before the virtual hook below, since an override may call UpdateUIAfterLogin, which
  // can use the button.
  _button = Get<Engine::Button>();
  UpdateUIBeforeLogin();
}

void FacebookLoginButtonView::Fields(Engine::Archive& fields) {
  MainView::Fields(fields);
  fields("HideAfterLogin", HideAfterLogin)("DisableAfterLogin", DisableAfterLogin);
}

void FacebookLoginButtonView::UpdateUIAfterLogin() {
  // Hiding wins when both settings are on; with both off, the button stays as it was.
  if (HideAfterLogin)
    Object().SetActive(false);
  else if (DisableAfterLogin)
    _button->SetInteractable(false);
}

bool FacebookLoginButtonView::IsLoggedInAndVerified() const {
  const std::string& stored = socialStateModel->GetFacebookId();
  // The ids pass through PrivateText before they reach the log.
  Engine::Log(Engine::Format("socialNetwork.IsLoggedIn? {0}, user id: {1}", socialNetwork->IsLoggedIn,
                             PrivateText(socialNetwork->UserId)));
  Engine::Log("socialStateModel.GetState().facebookId? " + PrivateText(stored));
  // Being logged in isn't enough. With "17" in the player's record and "42" on the network this is
  // false, so Login starts another login.
  return socialNetwork->IsLoggedIn && stored == socialNetwork->UserId;
}

void FacebookLoginButtonView::Login() {
  if (IsLoggedInAndVerified()) return Engine::Log("already logged in");
  socialNetwork->Login();
}

void InviteFriendsButtonView::Wire(Engine::Injector& from) {
  MainView::Wire(from);
  from.Into(socialNetwork);
}

void InviteFriendsButtonView::OnClick() {
  // Only the login state counts here; the id in the player's record isn't compared.
  if (socialNetwork->IsLoggedIn) return socialNetwork->InviteFriends();
  Engine::Log("InviteFriendsButtonView - User not authenticated to social network, attempting to log in");
  socialNetwork->Login();
}

}  // namespace Quillo
