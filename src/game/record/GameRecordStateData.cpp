#include "game/record/GameRecordStateData.h"

#include "game/guide/GuideData.h"
#include "game/map/DailyBounsData.h"
#include "game/profile/CharacterProfileData.h"
#include "game/profile/GameCenterData.h"
#include "game/shell/GameGlobalData.h"
#include "game/shows/CovershootRecordData.h"

namespace Game {

void GameRecordStateData::Fields(Engine::Archive& fields) {
  fields("appVersion", appVersion)("totalTime", totalTime)("totalSessionNum", totalSessionNum);
  fields("firstRateUsByDance", firstRateUsByDance)("m_ShowHowToPlay", m_ShowHowToPlay);
  fields("m_CurGlod", m_CurGlod)("m_CurFans", m_CurFans)("finishedPhotoGestureTips", finishedPhotoGestureTips);
  fields("firstMainEndRateUsUsed", firstMainEndRateUsUsed)("dailyTime", dailyTime)("firstMsgShowed", firstMsgShowed);
  fields("firstMsgTwoNextShowed", firstMsgTwoNextShowed)("dailyInvitationShoed", dailyInvitationShoed);
  fields("firstEnterScenes", firstEnterScenes)("characterRecordData", characterRecordData);
  fields("isGodOrReset", isGodOrReset)("SaveStr", SaveStr)("durationTime", durationTime);
  fields("scene_entry_count", scene_entry_count)("homeGiftOpened", homeGiftOpened)("homeGiftUsed", homeGiftUsed);
  fields("homeGiftRemoved", homeGiftRemoved)("dressupAchievementsList", dressupAchievementsList);
  fields("makeupAchievementsList", makeupAchievementsList)("danceMovesAchievementsList", danceMovesAchievementsList);
  fields("nailAchievementsList", nailAchievementsList)("leagueAchievementsList", leagueAchievementsList);
  fields("permissionRequestFlag", permissionRequestFlag);
}

void GameRecordStateData::Merging(Quillo::MergeRules& members) {
  members.Sum("m_CurGlod", GameRecordStateData().m_CurGlod).Sum("m_CurFans");
  for (const char* count : {"totalTime", "totalSessionNum", "durationTime", "scene_entry_count", "homeGiftOpened",
                            "homeGiftUsed", "homeGiftRemoved"})
    members.Sum(count);
  for (const char* list : {"dressupAchievementsList", "makeupAchievementsList", "danceMovesAchievementsList",
                           "nailAchievementsList", "leagueAchievementsList"})
    members.Owned(list);
  // The bag's keys are known to those who use them.
  for (const auto rules : {CharacterProfileData::Merging, DailyBounsData::Merging, GuideData::Merging,
                           CovershootRecordData::Merging, GameGlobalData::Merging, GameCenterData::Merging})
    members.Within("SaveStr", rules);
}

GameRecordStateData GameRecordStateData::Clone() const {
  GameRecordStateData clone = *this;
  clone.ResetTempUnlockSet();
  clone.dressupAchievementsList.clear();
  clone.makeupAchievementsList.clear();
  clone.danceMovesAchievementsList.clear();
  clone.nailAchievementsList.clear();
  clone.leagueAchievementsList.clear();
  return clone;
}

}  // namespace Game
