/*
 * Passes sign-in, scores, achievements and their screens on to the static functions of QOPSocial.
 * Signing in and signing out answer through callbacks, which raise the events that listeners wait
 * for, so a listener has to be attached before the answer comes.
 */
#include "services/social/SocialService.h"

#include "engine/device/Console.h"
#include "engine/values/Format.h"
#include "services/kit/QOPSocial.h"

namespace Quillo {

void SocialService::SignOut() {
  // The callback holds a plain pointer to this service, which therefore has to live until the kit
  // answers; the same goes for Authenticate.
  QOPSocial::SignOut([this] { onSignOutEvent.Raise(); });
}

void SocialService::Authenticate() {
  QOPSocial::SignIn(false, [this](bool success) {
    Engine::Log(Engine::Format("SocialService:: Init:: SignIn:: success = {0}", success));
    onAuthenticateEvent.Raise(success);
  });
}

void SocialService::ReportProgress(const std::string& achievementID, double progress) {
  QOPSocial::ReportProgress(achievementID, progress);
}

void SocialService::ResetAllAchievements() { QOPSocial::ResetAllAchievements(); }

void SocialService::SetPlayerScore(const std::string& leaderboardId, std::int64_t score) {
  Engine::Log(Engine::Format("SocialService::SetPlayerScore: leaderboardId = {0}, score = {1}", leaderboardId, score));
  // The kit takes the score first, the other way round from this method.
  QOPSocial::SetPlayerScore(score, leaderboardId);
}

void SocialService::ShowLeaderboard() { QOPSocial::ShowLeaderboard(); }
void SocialService::ShowLeaderboard(const std::string& gameId) { QOPSocial::ShowLeaderboard(gameId); }
void SocialService::ShowAchievements() { QOPSocial::ShowAchievements(); }
bool SocialService::IsAuthenticated() { return QOPSocial::IsSignedIn(); }

// Logs an error with each call, and the empty answer is not an id.
std::string SocialService::SocialId() {
  Engine::LogError("SocialService::SocialId: QOP doesn't support socialId");
  return "";
}

}  // namespace Quillo
