#pragma once

// The game's door to the platform's game services: sign-in, leaderboard and achievements. Children under 13 are never
// signed in, so it also keeps the player's age.

#include "ui/views/GameView.h"

namespace Quillo {
class AchievementsConfigModel;
class IModalHandle;
class IModalityManager;
class ISocialService;
class LeaderboardConfigModel;
}  // namespace Quillo

namespace Game {

class GameRecordStateModel;

class ZunaGcGpgsService : public Quillo::GameView {
 public:
  // Comes with its first use and stays for the run.
  static Engine::Ref<ZunaGcGpgsService> Instance();

  bool IsGcGpgsAllowed() const;  // the player is old enough
  bool IsGcGpgsReady() const;    // and signed in
  void AuthenticateGcGpgs();
  void ShowLeaderboard();
  void ShowAchievements();

  // By the game's names, or the platform's ids.
  void SetLeaderboardScoreByName(const std::string& pLeaderboardName, std::int64_t pScore);
  void SetLeaderboardScoreById(const std::string& pLeaderboardId, std::int64_t pScore);
  void SetAchievementProgressByName(const std::string& pAchievemenName, double pProgress);
  void SetAchievementProgressById(const std::string& pAchievemenId, double pProgress);

  bool AgeGateAgeSelected() const;
  void SetAgeGateAge(int pAge);
  void ShowAgeGatePopup();  // asks the age once, then signs in

  void Wire(Engine::Injector& from) override;

 private:
  void onAuthenticateEvent(bool success);
  void OnAgeGateClosed(Engine::Ref<Quillo::IModalHandle> popup);

  Engine::Ref<GameRecordStateModel> m_RecordModel;
  Engine::Ref<Quillo::IModalityManager> modalityManager;
  Engine::Ref<Quillo::ISocialService> socialService;
  Engine::Ref<Quillo::LeaderboardConfigModel> leaderboardConfigModel;
  Engine::Ref<Quillo::AchievementsConfigModel> achievementsConfigModel;
  bool m_IsAgeGateProcessing = false;
};

}  // namespace Game
