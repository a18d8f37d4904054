/*
 * Writes each request to the debug log under one shared tag, and has no other effect. No event is
 * raised here, so nothing follows a request.
 */
#include "services/NullSocialProvider.h"

#include "kernel/logging/CoreLogger.h"

namespace Quillo {
namespace {

constexpr const char* Log = "NullSocialProvider";

}  // namespace

void NullSocialProvider::SignOut() { CoreLogger::LogDebug(Log, "sign out"); }
void NullSocialProvider::Init() { CoreLogger::LogDebug(Log, "init called"); }
// A caller that waits for onAuthenticateEvent hears nothing from this call.
void NullSocialProvider::Authenticate() { CoreLogger::LogDebug(Log, "authenticate user called"); }
void NullSocialProvider::ReportProgress(const std::string& achievementID, double progress) {
  CoreLogger::LogDebug(Log, "reporting achievement {0}: {1}", achievementID, progress);
}
void NullSocialProvider::ResetAllAchievements() { CoreLogger::LogDebug(Log, "resetting achievements"); }
void NullSocialProvider::SetPlayerScore(const std::string& leaderboardId, std::int64_t score) {
  // The arguments fill the placeholders by position: board L1 with 300 gives "reporting for
  // leaderboard L1: 300".
  CoreLogger::LogDebug(Log, "reporting for leaderboard {0}: {1}", leaderboardId, score);
}
void NullSocialProvider::ShowLeaderboard() { CoreLogger::LogDebug(Log, "Leaderboard showing"); }
void NullSocialProvider::ShowAchievements() { CoreLogger::LogDebug(Log, "Achievements showing"); }

}  // namespace Quillo
