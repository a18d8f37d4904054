#pragma once

// The game's own saved record. Progress of every kind lies in its bag of keys.

#include "engine/wiring/Event.h"
#include "framework/data/ZunaBagStateModel.h"
#include "framework/scenes/ZunaSceneID.h"
#include "game/record/GameRecordStateData.h"

namespace Game {

class GameRecordStateModel : public Brisel::ZunaBagStateModel<GameRecordStateData> {
 public:
  using Texts = std::vector<std::string>;
  using Numbers = std::vector<std::int32_t>;

  // The server has brought another record: whoever keeps something made from the old one drops it.
  Engine::Event<> onReplaced;

  // Opened by a video, for this run.
  void TempUnlockItem(const std::string& itemId) { _data->AddTempUnlockItem(itemId); }
  bool IsTempUnlocked(const std::string& itemId) const { return _data->IsItemTempUnlocked(itemId); }
  void RemoveTempUnlocked(const std::string& itemId) { _data->RemoveTempUnlockItem(itemId); }
  void ClearTempUnlockFlags() { _data->ResetTempUnlockSet(); }

  int Glod() const { return _data->m_CurGlod; }
  void SetGlod(int value) { Store(_data->m_CurGlod, value); }
  int Fans() const { return _data->m_CurFans; }
  void SetFans(int value) { Store(_data->m_CurFans, value); }
  bool ShowHowToPlay() const { return _data->m_ShowHowToPlay; }
  void SetShowHowToPlay(bool value) { Store(_data->m_ShowHowToPlay, value); }
  int totalTime() const { return _data->totalTime; }
  void SetTotalTime(int value) { Store(_data->totalTime, value); }
  int totalSessionNum() const { return _data->totalSessionNum; }
  void SetTotalSessionNum(int value) { Store(_data->totalSessionNum, value); }
  bool firstMainEndRateUsUsed() const { return _data->firstMainEndRateUsUsed; }
  void SetFirstMainEndRateUsUsed(bool value) { Store(_data->firstMainEndRateUsUsed, value); }
  Engine::DateTime nextDailyTime() const { return _data->dailyTime; }
  void SetNextDailyTime(Engine::DateTime value) { Store(_data->dailyTime, value); }
  bool firstMsgShowed() const { return _data->firstMsgShowed; }
  void SetFirstMsgShowed(bool value) { Store(_data->firstMsgShowed, value); }
  bool firstNextTowMsgShowed() const { return _data->firstMsgTwoNextShowed; }
  void SetFirstNextTowMsgShowed(bool value) { Store(_data->firstMsgTwoNextShowed, value); }
  int IsGodOrReset() const { return _data->isGodOrReset; }
  void SetIsGodOrReset(int value) { Store(_data->isGodOrReset, value); }
  int DurationTime() const { return _data->durationTime; }
  void SetDurationTime(int value) { Store(_data->durationTime, value); }
  int SceneEntryCount() const { return _data->scene_entry_count; }
  void SetSceneEntryCount(int value) { Store(_data->scene_entry_count, value); }
  int HomeGiftOpened() const { return _data->homeGiftOpened; }
  void SetHomeGiftOpened(int value) { Store(_data->homeGiftOpened, value); }
  int HomeGiftUsed() const { return _data->homeGiftUsed; }
  void SetHomeGiftUsed(int value) { Store(_data->homeGiftUsed, value); }
  int HomeGiftRemoved() const { return _data->homeGiftRemoved; }
  void SetHomeGiftRemoved(int value) { Store(_data->homeGiftRemoved, value); }
  const Texts& dressupAchievementsList() const { return _data->dressupAchievementsList; }
  void SetDressupAchievementsList(Texts list) { Store(_data->dressupAchievementsList, std::move(list)); }
  const Texts& makeupAchievementsList() const { return _data->makeupAchievementsList; }
  void SetMakeupAchievementsList(Texts list) { Store(_data->makeupAchievementsList, std::move(list)); }
  const Numbers& danceMovesAchievementsList() const { return _data->danceMovesAchievementsList; }
  void SetDanceMovesAchievementsList(Numbers list) { Store(_data->danceMovesAchievementsList, std::move(list)); }
  const Texts& nailAchievementsList() const { return _data->nailAchievementsList; }
  void SetNailAchievementsList(Texts list) { Store(_data->nailAchievementsList, std::move(list)); }
  const Texts& leagueAchievementsList() const { return _data->leagueAchievementsList; }
  void SetLeagueAchievementsList(Texts list) { Store(_data->leagueAchievementsList, std::move(list)); }
  int PermissionRequestFlag() const { return _data->permissionRequestFlag; }
  void SetPermissionRequestFlag(int value) { Store(_data->permissionRequestFlag, value); }

  const std::string& AppVersion() const { return _data->appVersion; }
  const std::string& EnteredScenesString() const { return _data->firstEnterScenes; }
  bool AppIsNewInstalled() const { return false; }

  // Whether the scene would be entered for the first time.
  bool firstEnterScene(Brisel::ZunaSceneID sceneId) const;
  void SetFirstEnteredScene(Brisel::ZunaSceneID sceneId, bool isFirst);

  const std::string& GetFinishedPhotoGestureTips() const { return _data->finishedPhotoGestureTips; }
  void SetFinishedPhotoGestureTips(const std::string& pGestureTip);

  // The value under the key, which gets its first one when it is missing.
  int GetOrSetInt(const std::string& key, int first);
  std::string GetOrSetString(const std::string& key, const std::string& first);

  // When something happened: seconds as text, empty for never. Only a wrong clock saves a moment that lies ahead; such
  // a one becomes now, or what waits for it would wait until then.
  std::string GetMoment(const std::string& key);

 protected:
  void OnLoaded() override;
  void PerformAfterSync() override { onReplaced.Raise(); }

 private:
  Engine::Ref<GameRecordStateData> m_LastData;
};

}  // namespace Game
