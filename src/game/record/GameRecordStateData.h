#pragma once

#include <cstdint>
#include <set>
#include <string>
#include <vector>

#include "data/db/Records.h"
#include "engine/values/Archive.h"
#include "engine/values/DateTime.h"

namespace Game {

// What the game saves of the player. Most progress lives in the bag of keys; the other fields are older than it.
struct GameRecordStateData : Quillo::IStateData {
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

  // What a video has opened for this run.
  void AddTempUnlockItem(const std::string& itemId) { m_TempUnlockedItemIdSet.insert(itemId); }
  void RemoveTempUnlockItem(const std::string& itemId) { m_TempUnlockedItemIdSet.erase(itemId); }
  bool IsItemTempUnlocked(const std::string& itemId) const { return m_TempUnlockedItemIdSet.contains(itemId); }
  void ResetTempUnlockSet() { m_TempUnlockedItemIdSet.clear(); }
  void TakeTempUnlocksOf(const GameRecordStateData& other) { m_TempUnlockedItemIdSet = other.m_TempUnlockedItemIdSet; }

  GameRecordStateData Clone() const;  // without the lists and what is unlocked for now

  std::string GetStateName() const override { return "GameRecordState"; }
  std::string ToString() const { return "GameRecordState: id=" + appVersion; }
  std::string ToLogString() const override { return ToString(); }
  void Fields(Engine::Archive& fields);

 private:
  std::set<std::string> m_TempUnlockedItemIdSet;
};

}  // namespace Game
