#pragma once

#include <string>

namespace Quillo {
class MergeRules;
}

namespace Game {

// Counts what the player does, pays fans for it at fixed steps and tells the platform of the achievement.
class GameCenterData {
 public:
  static constexpr const char* LEADERBOARD_FAME_FACTOR = "leaderboard_fame_factor";

  static GameCenterData& Instance();

  // Each item counts once.
  void SetNailFreakAchievements(const std::string& itemId);
  void SetShopaholicAchievements(const std::string& itemId);
  void SetFashionDesignerAchievements(const std::string& itemId);
  void SetMakeUpAchievements(const std::string& itemId);

  void AddHairSalonConmpleteTimes();
  void AddFashionDivasTimes();

  void SendLeaderBoard(int value);

  static void Merging(Quillo::MergeRules& bag);
};

}  // namespace Game
