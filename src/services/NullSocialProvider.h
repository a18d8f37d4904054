#pragma once

#include "kernel/app/NullService.h"
#include "services/ISocialService.h"

namespace Quillo {

// Nobody signs in.
class NullSocialProvider : public NullService, public ISocialService {
 public:
  void SignOut() override;
  void Init() override;
  void Authenticate() override;
  void ReportProgress(const std::string& achievementID, double progress) override;
  void ResetAllAchievements() override;
  void SetPlayerScore(const std::string& leaderboardId, std::int64_t score) override;
  void ShowLeaderboard() override;
  void ShowAchievements() override;
  bool IsAuthenticated() override { return false; }
  std::string SocialId() override { return ""; }
};

}  // namespace Quillo
