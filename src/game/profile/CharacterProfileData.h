#pragma once

#include <string>

namespace Quillo {
class MergeRules;
}

namespace Game {

// What describes the player: name, gold and fans. Each change is saved at once.
class CharacterProfileData {
 public:
  static CharacterProfileData& Instance();

  std::string NickName() const;
  void SetNickName(const std::string& name);
  int GoldNum() const;
  void SetGoldNum(int gold);
  void AddGold(int gold);  // below zero to spend
  int ClosetworthNum() const;
  void SetClosetworthNum(int worth);

  // Fans decide the player's place in the rank list, and go to the platform's leaderboard.
  int FunsNum() const;
  void SetFunsNum(int fans);
  void AddFans(int fans);

  void Earn(int amount, bool fans) { fans ? AddFans(amount) : AddGold(amount); }

  static void Merging(Quillo::MergeRules& bag);
};

}  // namespace Game
