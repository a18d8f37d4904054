#pragma once

// The rules of the daily gifts: one every 24 hours, in a cycle of five days that begins anew when the player stays away
// for two.

#include <string>
#include <vector>

#include "engine/values/DateTime.h"
#include "game/map/DailyRewardItemData.h"

namespace Quillo {
class MergeRules;
}

namespace Game {

class DailyBounsData {
 public:
  using Reward = Engine::Ref<DailyRewardItemData>;

  static DailyBounsData& Instance();

  // While the popup is open: the kinds still to be drawn, and the amounts of gold among them.
  std::vector<DailyRewardType> dailyRewardRate;
  std::vector<Reward> CoinDatasTemp;
  void BeginDraws();
  void EndDraws();
  const std::vector<Reward>& AllRewardItemDatas_Coin() const { return m_AllRewardItemDatas_Coin; }
  const std::vector<Reward>& AllRewardItemDatas_Dress();  // what the current girl could have and does not own

  // The day whose gift comes next: 1 to 5, and 6 until the next cycle.
  int CurDailyProgress() const;
  void SetCurDailyProgress(int day);

  // Seconds as text, empty for never.
  std::string LastRecordTime() const;  // a gift was picked
  void SetLastRecordTime(const std::string& time);
  std::string LastLevelGameTime() const;  // the player was seen
  void SetLastLevelGameTime(const std::string& time);

  bool LevelGameOverTwoDays() const;
  static bool CalculationTimeOverDays(const std::string& unixtime, double days);

  // Asking counts as a visit.
  bool DailyGiftAvailable();
  Engine::DateTime NextGift() const;  // once one was picked

  Reward GetRandomReward();  // never a dress that is owned, nor the same one twice
  void RemoveDressRewardItem(const Reward& reward);

  static void Merging(Quillo::MergeRules& bag);

 private:
  DailyBounsData();
  void NoteVisit();
  std::vector<Reward> DressesToGive();

  std::vector<Reward> m_AllRewardItemDatas_Dress;
  std::vector<Reward> m_AllRewardItemDatas_Coin;
  bool m_DressIsCollected = false;
  std::vector<std::string> m_DrawnDresses;  // while the popup is open
  std::string m_Visit;                      // newer than the saved one; the map asks in every frame
};

}  // namespace Game
