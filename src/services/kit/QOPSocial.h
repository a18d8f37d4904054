#pragma once

#include <functional>

#include "engine/world/Component.h"

namespace Quillo {

// Sign-in, leaderboards and achievements of the platform, through the native kit. Without a connection the player is
// told so.
class QOPSocial {
 public:
  static void SignIn(bool force, std::function<void(bool)> onSignIn);
  static void SignOut(std::function<void()> onSignOut);
  static bool IsSignedIn();
  static void SetPlayerScore(std::int64_t score, const std::string& leaderboardId);
  static void ShowLeaderboard(const std::string& leaderboardId = "");  // empty: all of them
  static void ReportProgress(const std::string& achievementId, double progress);
  static void ShowAchievements();
  static void ResetAllAchievements();

  class SocialDelegate : public Engine::Component {
   public:
    void OnSocialSignInSuccess(const std::string& json);
    void OnSocialSignInFail(const std::string& json);
    void OnSocialSignOut(const std::string& json);
  };
};

}  // namespace Quillo
