/*
 * An interface to the platform's game service. Sign-in is told through events, and can also be
 * asked for with IsAuthenticated.
 */
#pragma once

#include <string>

#include "engine/wiring/Event.h"

namespace Quillo {

// Sign-in, leaderboards and achievements of the platform.
class ISocialService {
 public:
  Engine::Event<bool> onAuthenticateEvent;  // signed in
  Engine::Event<> onSignOutEvent;

  virtual ~ISocialService() = default;
  virtual void SignOut() = 0;
  virtual void Init() = 0;
  // Returns nothing, so the outcome has to be taken from the event or from IsAuthenticated.
  virtual void Authenticate() = 0;
  // An achievement with three of four steps done reports 75, not 0.75.
  virtual void ReportProgress(const std::string& achievementID, double progress) = 0;  // 100 is complete
  virtual void ResetAllAchievements() = 0;
  virtual void SetPlayerScore(const std::string& leaderboardId, std::int64_t score) = 0;
  virtual void ShowLeaderboard() = 0;
  virtual void ShowAchievements() = 0;
  virtual bool IsAuthenticated() = 0;
  virtual std::string SocialId() = 0;
};

}  // namespace Quillo
