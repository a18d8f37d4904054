#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/db/Records.h"
#include "engine/values/Archive.h"
#include "engine/values/DateTime.h"
#include "framework/locks/ZunaTempUnlocks.h"

namespace Game {

// What the game saves of the player. Most progress lives in the bag of keys; the other fields are older than it.
struct GameRecordStateData : Quillo::IStateData, Brisel::ZunaTempUnlocks {
  std::string appVersion = "0.0.0";
  std::int32_t totalTime = 0;
  std::int32_t totalSessionNum = 0;
  bool firstRateUsByDance = false;
  bool m_ShowHowToPlay = true;
  std::int32_t m_CurGlod = 1000;
  std::int32_t m_CurFans = 0;
  std::string finishedPhotoGestureTips;  // names with ";" between them
  bool firstMainEndRateUsUsed = false;
  Engine::DateTime dailyTime = Engine::DateTime::Now();
  bool firstMsgShowed = false;
  bool firstMsgTwoNextShowed = false;
  bool dailyInvitationShoed = true;
  std::string firstEnterScenes;  // names with ";" between them
  std::string characterRecordData;
  std::int32_t isGodOrReset = 0;
  std::string SaveStr;  // the bag, as JSON
  std::int32_t durationTime = 0;
  std::int32_t scene_entry_count = 0;
  std::int32_t homeGiftOpened = 0;
  std::int32_t homeGiftUsed = 0;
  std::int32_t homeGiftRemoved = 0;
  std::vector<std::string> dressupAchievementsList;
  std::vector<std::string> makeupAchievementsList;
  std::vector<std::int32_t> danceMovesAchievementsList;
  std::vector<std::string> nailAchievementsList;
  std::vector<std::string> leagueAchievementsList;
  std::int32_t permissionRequestFlag = 0;

  GameRecordStateData Clone() const;  // without the lists and what is unlocked for now

  std::string GetStateName() const override { return "GameRecordState"; }
  std::string ToString() const { return "GameRecordState: id=" + appVersion; }
  std::string ToLogString() const override { return ToString(); }
  void Fields(Engine::Archive& fields);
  static void Merging(Quillo::MergeRules& members);
};

}  // namespace Game
