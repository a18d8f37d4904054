#include "game/record/GameRecordStateData.h"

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
