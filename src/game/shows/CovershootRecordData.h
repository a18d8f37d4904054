#pragma once

// What the cover shoot remembers: how many were saved and when the studio opens again, both kept in the player's
// record, and the theme that was chosen in this run. The contest leaves the name of its show there too.

#include <string>
#include <vector>

#include "engine/values/DateTime.h"
#include "framework/scenes/ZunaSceneID.h"
#include "game/shows/FashionScore.h"

namespace Quillo {
class MergeRules;
}

namespace Game {

class CovershootRecordData {
 public:
  // From one shoot to the next. The record keeps the time for whoever wants to count down; the studio itself stays
  // open.
  static constexpr int UnlockHour = 6;
  static constexpr int BaseCoverShootFansGain = 3600, coverShootFactor = 20, maxFashinScore = 300;

  static CovershootRecordData& Instance();

  int SelectCoverIndex = -1;  // of the theme's card; -1 for none
  std::string SelectTheme;

  // Shoots that were saved.
  int EnterTime() const;
  void SetEnterTime(int times);
  void AddEnterTime();

  // Seconds as text, empty for never.
  std::string LastRecordTime() const;
  void SetLastRecordTime(const std::string& time);
  void RecordTime();  // the shoot was now
  bool CoverShootAvailable();
  Engine::DateTime GetUnlockTime() const;

  // Whether it was open when somebody asked last.
  bool LastState() const;
  void SetLastState(bool open);

  static Engine::DateTime StringConverToDateTime(const std::string& unixTime);
  static bool CalculationTimeOverHours(const std::string& unixtime, int overHours);

  // The shops that suit a theme; none for a theme that is not there.
  static const std::vector<Brisel::ZunaSceneID>* GetEventContainScene(int coverIndex);
  bool IsCurEventContainScene(const std::string& sceneName) const;
  bool IsContansItem(const Girls& girls, const std::string& category) const;
  int GetFashionScore(const Girls& girls) const;
  int GainFansNum(int fashionScore) const;
  int GainFansNum(const Girls& girls) const { return GainFansNum(GetFashionScore(girls)); }

  static void Merging(Quillo::MergeRules& bag);
};

}  // namespace Game
