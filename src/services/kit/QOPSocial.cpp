/*
 * Connects the game to the platform's sign-in, leaderboards and achievements. Sign-in and sign-out
 * store their handler in a shared Waiting, ask the kit, and are finished later by the delegate's
 * messages. Where there is no kit, the handler is called at once instead. The screens first pass a
 * check of connection and sign-in; scores and progress go to the kit unchecked.
 */
#include "services/kit/QOPSocial.h"

#include "engine/device/Console.h"
#include "engine/world/Resources.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "services/kit/KitService.h"
#include "services/kit/QOPCore.h"

namespace Quillo {
namespace {

constexpr KitService service("getSocial", "QOPSocial::AndroidImpl: failed to get native instance.");

// One slot for each kind of request: a second SignIn replaces the handler of the first.
struct Waiting {
  std::function<void(bool)> signIn;
  std::function<void()> signOut;
};
Waiting waiting;
const Engine::ResetsWithRun resets([] { waiting = Waiting(); });

void ShowNoInternetNotice() {
  if (const auto notice = Engine::LoadResource<Engine::GameObject>("SocialNotConnectedCanvas"))
    Engine::Instantiate(notice);
}

// The screens show what the device has kept while there is no connection.
bool CanShowScreens() {
  // Either condition is enough: a signed-in player may open the screens offline, and the notice
  // appears when both fail.
  if (QOPCore::IsConnectedToTheInternet() || QOPSocial::IsSignedIn()) return true;
  ShowNoInternetNotice();
  return false;
}

void EndSignIn(bool success) {
  // Calls a copy, because the handler may itself start a new sign-in and so overwrite the stored
  // one while it runs.
  if (const auto handler = waiting.signIn) handler(success);
}

}  // namespace

void QOPSocial::SignIn(bool force, std::function<void(bool)> onSignIn) {
  // Offline, onSignIn is neither stored nor called. The player sees the notice if force is set;
  // otherwise the attempt ends silently.
  if (!QOPCore::IsConnectedToTheInternet()) {
    if (force) ShowNoInternetNotice();
    return;
  }
  // Stored before the check for the kit, since EndSignIn reads the handler from waiting.
  waiting.signIn = std::move(onSignIn);
  if (!KitService::Exists()) return EndSignIn(false);
  service.Call("signIn", {force});
}

void QOPSocial::SignOut(std::function<void()> onSignOut) {
  // As with signing in, the handler is not called when offline, so callers can't count on an
  // answer.
  if (!QOPCore::IsConnectedToTheInternet()) return ShowNoInternetNotice();
  waiting.signOut = std::move(onSignOut);
  if (KitService::Exists())
    service.Call("signOut");
  else if (const auto handler = waiting.signOut)
    handler();
}

bool QOPSocial::IsSignedIn() { return service.Call("isSignedIn").Truth(); }

void QOPSocial::SetPlayerScore(std::int64_t score, const std::string& leaderboardId) {
  service.Call("setPlayerScore", {score, leaderboardId});
}

void QOPSocial::ShowLeaderboard(const std::string& leaderboardId) {
  if (CanShowScreens()) service.Call("showLeaderboard", {leaderboardId});
}

void QOPSocial::ReportProgress(const std::string& achievementId, double progress) {
  service.Call("reportProgress", {achievementId, progress});
}

void QOPSocial::ShowAchievements() {
  if (CanShowScreens()) service.Call("showAchievements");
}

void QOPSocial::ResetAllAchievements() {
  Engine::LogError("QOPSocial::AndroidImpl: ResetAllAchievements not implemented.");
}

void QOPSocial::SocialDelegate::OnSocialSignInSuccess(const std::string&) { EndSignIn(true); }
void QOPSocial::SocialDelegate::OnSocialSignInFail(const std::string&) { EndSignIn(false); }
void QOPSocial::SocialDelegate::OnSocialSignOut(const std::string&) {
  if (const auto handler = waiting.signOut) handler();
}

}  // namespace Quillo
