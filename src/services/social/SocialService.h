#pragma once

#include "services/ISocialService.h"

namespace Quillo {

// Sign-in, leaderboards and achievements through the native kit.
class SocialService : public Engine::Shared, public ISocialService {
 public:
  void SignOut() override;
  void Init() override { Authenticate(); }
  void Authenticate() override;  // signs in, without asking a player who does not want to
  void ReportProgress(const std::string& achievementID, double progress) override;
  void ResetAllAchievements() override;
  void SetPlayerScore(const std::string& leaderboardId, std::int64_t score) override;
  void ShowLeaderboard() override;
  void ShowLeaderboard(const std::string& gameId);
  void ShowAchievements() override;
  bool IsAuthenticated() override;
  std::string SocialId() override;  // the kit does not tell it
};

}  // namespace Quillo
