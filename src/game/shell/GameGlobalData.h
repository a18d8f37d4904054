#pragma once

// What all scenes of the game share during a run: the girls, the activities that were visited, the shows of the contest
// and the numbers they are scored by.

#include <vector>

#include "engine/values/DateTime.h"
#include "framework/data/ZunaGlobalData.h"
#include "framework/scenes/SceneStatusType.h"
#include "game/shell/GameRoleID.h"
#include "game/shows/GameEventItemData.h"
#include "kernel/util/Pair.h"

namespace Brisel {
class ZunaDressStateModel;
}

namespace Quillo {
class MergeRules;
}

namespace Game {

enum class ZunaAudioID : std::int32_t;
class GameRecordStateModel;
class NailStateModel;

class GameGlobalData : public Brisel::ZunaGlobalData {
 public:
  using Event = Engine::Ref<GameEventItemData>;
  using Events = std::vector<Event>;
  using SceneID = Brisel::ZunaSceneID;

  static constexpr int UnlockHour = 4;  // from one contest to the next

  // How a show is scored. The chance to win grows with the fashion score, which activities and outfits add up to.
  static constexpr float BaseWinProbability = 0.2f, ScoreFactor = 0.5f;
  static constexpr int MaxFashionScore = 300;
  static constexpr int DUShopsRVScore = 20, MakeupRVScore = 20, SPARVScore = 20, NailSalonRVScore = 20,
                       HairSalonRVScore = 20;
  static constexpr int DUShopsFreeScore = 10, MakeupFreeScore = 10, SPAFreeScore = 10, NailSalonFreeScore = 10,
                       HairSalonFreeScore = 10;
  static constexpr int DressMatch = 90, DressNotMatch = 20;
  static constexpr int TopMatch = 45, TopNotMatch = 10;
  static constexpr int ButtonMatch = 45, ButtonNotMatch = 10;
  static constexpr int ShoesMatch = 20, ShoesNotMatch = 10;
  static constexpr int SocksMatch = 20, SocksNotMatch = 10;
  static constexpr int AccessoriesMatch = 20, AccessoriesNotMatch = 10;

  // What it brings.
  static constexpr int BaseShowFansGain = 1800;
  static constexpr float ShowFactor = 20;
  static constexpr int ContestWinFreeStyleCoins = 500, ContestWinRVEventCoins = 1000, ContestWinDailyEventCoins = 1000;
  static constexpr int ContestLoseFreeStyleCoins = 100, ContestLoseRVEventCoins = 200, ContestLoseDailyEventCoins = 200;
  static constexpr int CoinPerMiss = 0, CoinPerGood = 3, CoinPerCool = 5, CoinPerPerfect = 10;
  static int CoinsFor(EventStatusType kind, bool won);

  void Wire(Engine::Injector& from) override;
  void Init() override;
  void ClearRvRelease() override;

  // The girls, in the order in which scenes line them up.
  using RoleName = Quillo::Pair<GameRoleID, std::string>;
  static const std::vector<RoleName>& MainRoleNames();
  static std::string GetRoleConfigID(GameRoleID roleId);

  // Which activities the player has entered, completed, and opened with a video. Other scenes don't count. All houses
  // are open, and none of them knows an end: so far nothing is filed as completed or as opened with a video.
  void SetEnterScene(SceneID sceneId) { File(mEnterScenes, sceneId); }
  bool GetEnterScene(SceneStatusType kind) const { return Holds(mEnterScenes, kind); }
  bool HasEntered(SceneID sceneId) const;
  void CleanEnterScene() { mEnterScenes.clear(); }
  bool IsNotEnterAnyScene() const { return mEnterScenes.empty(); }
  void SetCompleteScene(SceneID sceneId) { File(m_SceneComplete, sceneId); }
  bool GetCompleteScene(SceneStatusType kind) const { return Holds(m_SceneComplete, kind); }
  void CleanCompleteScene() { m_SceneComplete.clear(); }
  void SetRVScene(SceneID sceneId);
  bool GetRVScene(SceneStatusType kind) const;
  void CleanRVScene() { mShowRVScenes.clear(); }

  static ZunaAudioID GetSceneBG(SceneID sceneId);  // its music

  // The dress-up shops by their short names, "designer".
  static std::string GetSceneName(SceneID sceneId);
  static SceneID GetSceneIDWithSceneName(const std::string& name);

  // The shows. Four are on offer: the free one, the day's, and two that a video opens.
  const Events& EventItemList() const { return m_EventItems; }
  static const std::vector<SceneID>& GetEventContainScene(EventType eventType);  // the shops that suit it
  const Events& GetRandomEvents();
  const Event& GetTimeLockEvent();
  const Event& GetLeftRVLockEvent();
  const Event& GetRightRVLockEvent();
  bool CurTimeIsNextDay() const;
  void SaveRecordEventTime();

  // The one that was chosen. There has to be one for what follows.
  const Event& CurEventItemData() const { return m_CurEventItemData; }
  void SetCurEventItemData(const Event& event) { m_CurEventItemData = event; }
  EventStatusType SelectCurEventStatus() const { return m_CurEventItemData->m_EventStatusType; }
  EventStatusType SelectCurEventStatusType() const { return m_CurEventItemData->m_EventStatusType; }
  const std::string& SelectCurScenePath() const { return m_CurEventItemData->m_ScenePath; }
  std::string SelectCurEventName() const { return m_CurEventItemData->DisplayName(); }
  bool IsCurEventContainScene(const std::string& shopName) const;

  // When the contest was played last, and when the day's show was drawn: seconds as text, empty for never.
  std::string LastRecordTime() const;
  void SetLastRecordTime(const std::string& time);
  std::string RecordEventTime() const;
  void SetRecordEventTime(const std::string& time);
  void RecordTime();
  bool ContestEventAvailable() const;
  Engine::DateTime GetUnlockTime() const;

  static Engine::DateTime StringConverToDateTime(const std::string& unixTime);
  // False for a moment that is still to come: the clock was set back.
  static bool CalculationTimeOverHours(const std::string& unixtime, double overHours);

  static void Merging(Quillo::MergeRules& bag);

 private:
  using Scenes = std::vector<SceneID>;

  static void File(Scenes& scenes, SceneID sceneId);
  static bool Holds(const Scenes& scenes, SceneStatusType kind);
  const Event& Draw(Event& slot, EventStatusType status, const Events& others);

  Engine::Ref<GameRecordStateModel> recordStateModel;
  Engine::Ref<Brisel::ZunaDressStateModel> dressStateModel;
  Engine::Ref<NailStateModel> nailStateModel;

  Scenes mShowRVScenes, mEnterScenes, m_SceneComplete;
  Events m_EventItems;
  Events m_CurEventItems;
  Event m_TimeLockEvent, m_LeftRVLockEvent, m_RightRVLockEvent;
  Event m_CurEventItemData;
};

}  // namespace Game
