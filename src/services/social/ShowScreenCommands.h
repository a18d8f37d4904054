/*
 * Two commands that hand a button press on to the social service. Wire has to run before Execute,
 * which uses the service without a check.
 */
#pragma once

// The leaderboard and achievement buttons.

#include "engine/wiring/Commands.h"
#include "kernel/logging/CoreLogger.h"
#include "services/ISocialService.h"

namespace Quillo {

class ShowAchievementsCommand : public Engine::Command {
 public:
  void Wire(Engine::Injector& from) override { from.Into(socialService); }
  void Execute() {
    CoreLogger::LogDebug("AchievementsButtonCommand", "Execute");
    socialService->ShowAchievements();
  }

 private:
  Engine::Ref<ISocialService> socialService;
};

class ShowLeaderboardButtonCommand : public Engine::Command {
 public:
  void Wire(Engine::Injector& from) override { from.Into(socialService); }
  void Execute() {
    // The tag is not the class name, so search the log for this text.
    CoreLogger::LogDebug("ShowLeaderboardCommand", "Execute");
    socialService->ShowLeaderboard();
  }

 private:
  Engine::Ref<ISocialService> socialService;
};

}  // namespace Quillo
