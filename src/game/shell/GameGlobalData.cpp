#include "game/shell/GameGlobalData.h"

#include <algorithm>

#include "characters/dress/ZunaDressStateModel.h"
#include "engine/device/Console.h"
#include "engine/values/Random.h"
#include "framework/scenes/Places.h"
#include "framework/util/QbTool.h"
#include "game/record/GameRecordStateModel.h"
#include "game/record/NailStateModel.h"
#include "game/shows/Shows.h"

namespace Game {

using Brisel::QbTool;
using Engine::DateTime;
using SceneID = Brisel::ZunaSceneID;

namespace {

constexpr const char* LastRecordTimekey = "ContestEvent_RecordTime";
constexpr const char* RecordEventTimekey = "RecordEvent_Key";

SceneStatusType KindOf(SceneID id) { return Brisel::Places()[id].kind; }

}  // namespace

void GameGlobalData::Wire(Engine::Injector& from) {
  ZunaGlobalData::Wire(from);
  from.Into(recordStateModel, dressStateModel, nailStateModel);
}

void GameGlobalData::Init() {
  ZunaGlobalData::Init();
  for (const auto& [type, show] : Shows().Rows()) {
    m_EventItems.push_back(Engine::Make<GameEventItemData>(show));
    m_EventItems.back()->m_EventType = type;
  }
}

int GameGlobalData::CoinsFor(EventStatusType kind, bool won) {
  switch (kind) {
    case EventStatusType::Free:
      return won ? ContestWinFreeStyleCoins : ContestLoseFreeStyleCoins;
    case EventStatusType::RVLock:
      return won ? ContestWinRVEventCoins : ContestLoseRVEventCoins;
    case EventStatusType::TimeLock:
      return won ? ContestWinDailyEventCoins : ContestLoseDailyEventCoins;
  }
  return 0;
}

void GameGlobalData::ClearRvRelease() {
  dressStateModel->ClearTempUnlockFlags();
  nailStateModel->ClearTempUnlockFlags();
}

const std::vector<GameGlobalData::RoleName>& GameGlobalData::MainRoleNames() {
  static const std::vector<RoleName> names = {
      {GameRoleID::Zov, "Zov"}, {GameRoleID::Zuna, "Zuna"}, {GameRoleID::Vovez, "Vovez"}};
  return names;
}

std::string GameGlobalData::GetRoleConfigID(GameRoleID roleId) {
  switch (roleId) {
    case GameRoleID::Zov:
      return "zov";
    case GameRoleID::Zuna:
      return "zuna";
    case GameRoleID::Vovez:
      return "vovez";
  }
  return "";
}

void GameGlobalData::File(Scenes& scenes, SceneID sceneId) {
  if (KindOf(sceneId) != SceneStatusType::None && std::ranges::find(scenes, sceneId) == scenes.end())
    scenes.push_back(sceneId);
}

bool GameGlobalData::Holds(const Scenes& scenes, SceneStatusType kind) {
  return std::ranges::any_of(scenes, [kind](SceneID scene) { return KindOf(scene) == kind; });
}

bool GameGlobalData::HasEntered(SceneID sceneId) const {
  return std::ranges::find(mEnterScenes, sceneId) != mEnterScenes.end();
}

void GameGlobalData::SetRVScene(SceneID sceneId) {
  Engine::LogError("11112 : " + std::to_string(mShowRVScenes.size()));
  File(mShowRVScenes, sceneId);
}

bool GameGlobalData::GetRVScene(SceneStatusType kind) const {
  Engine::LogError(std::string("11111 : ") + (GetEnterScene(kind) ? "True" : "False"));
  return Holds(mShowRVScenes, kind);
}

ZunaAudioID GameGlobalData::GetSceneBG(SceneID sceneId) { return Brisel::Places()[sceneId].music; }

std::string GameGlobalData::GetSceneName(SceneID sceneId) { return Brisel::Places()[sceneId].shop; }

SceneID GameGlobalData::GetSceneIDWithSceneName(const std::string& name) {
  for (const auto& [id, place] : Brisel::Places().Rows())
    if (!name.empty() && place.shop == name) return id;
  return SceneID::None;
}

const std::vector<SceneID>& GameGlobalData::GetEventContainScene(EventType eventType) {
  return Shows()[eventType].m_Shops;
}

const GameGlobalData::Events& GameGlobalData::GetRandomEvents() {
  if (m_EventItems.empty()) return m_EventItems;  // the table cannot be read; the log tells where it is wrong
  if (BackToSceneID() == SceneID::None || m_CurEventItems.empty()) {
    m_CurEventItems = {m_EventItems.front(), GetTimeLockEvent(), GetLeftRVLockEvent(), GetRightRVLockEvent()};
    std::erase(m_CurEventItems, nullptr);
  }
  return m_CurEventItems;
}

const GameGlobalData::Event& GameGlobalData::GetTimeLockEvent() {
  if (m_TimeLockEvent && !CurTimeIsNextDay()) return m_TimeLockEvent;
  SaveRecordEventTime();
  return Draw(m_TimeLockEvent, EventStatusType::TimeLock, {});
}
const GameGlobalData::Event& GameGlobalData::GetLeftRVLockEvent() {
  return Draw(m_LeftRVLockEvent, EventStatusType::RVLock, {m_TimeLockEvent});
}
const GameGlobalData::Event& GameGlobalData::GetRightRVLockEvent() {
  return Draw(m_RightRVLockEvent, EventStatusType::RVLock, {m_TimeLockEvent, m_LeftRVLockEvent});
}

// Any but the free one and the others; none when the table has no more.
const GameGlobalData::Event& GameGlobalData::Draw(Event& slot, EventStatusType status, const Events& others) {
  Events left(std::next(m_EventItems.begin()), m_EventItems.end());
  for (const Event& other : others) std::erase(left, other);
  if (left.empty()) return slot = nullptr;
  slot = left[static_cast<std::size_t>(Engine::Random::Shared().Range(0, static_cast<int>(left.size())))];
  slot->m_EventStatusType = status;
  return slot;
}

bool GameGlobalData::CurTimeIsNextDay() const {
  const std::string drawn = RecordEventTime();
  if (drawn.empty()) return true;
  const DateTime time = StringConverToDateTime(drawn);
  Engine::LogError("recoreventTime.Year is : " + std::to_string(time.Year()) + " recoreventTime.Month is : " +
                   std::to_string(time.Month()) + " recoreventTime.Day is : " + std::to_string(time.Day()));
  return DateTime::Now() >= time.AddDays(1);
}

void GameGlobalData::SaveRecordEventTime() { SetRecordEventTime(QbTool::RecordCurTime()); }

bool GameGlobalData::IsCurEventContainScene(const std::string& shopName) const {
  const SceneID shop = GetSceneIDWithSceneName(shopName);
  if (shop == SceneID::None) return false;
  const auto& shops = GetEventContainScene(m_CurEventItemData->m_EventType);
  return std::ranges::find(shops, shop) != shops.end();
}

std::string GameGlobalData::LastRecordTime() const { return recordStateModel->GetMoment(LastRecordTimekey); }
void GameGlobalData::SetLastRecordTime(const std::string& time) { recordStateModel->SetData(LastRecordTimekey, time); }
std::string GameGlobalData::RecordEventTime() const { return recordStateModel->GetMoment(RecordEventTimekey); }
void GameGlobalData::SetRecordEventTime(const std::string& time) {
  recordStateModel->SetData(RecordEventTimekey, time);
}

void GameGlobalData::Merging(Quillo::MergeRules& bag) { bag.Most(LastRecordTimekey).Most(RecordEventTimekey); }

void GameGlobalData::RecordTime() { SetLastRecordTime(QbTool::RecordCurTime()); }

bool GameGlobalData::ContestEventAvailable() const {
  const std::string last = LastRecordTime();
  return last.empty() || CalculationTimeOverHours(last, UnlockHour);
}

DateTime GameGlobalData::GetUnlockTime() const { return StringConverToDateTime(LastRecordTime()).AddHours(UnlockHour); }

DateTime GameGlobalData::StringConverToDateTime(const std::string& unixTime) {
  return QbTool::StringConverToDateTime(unixTime);
}

bool GameGlobalData::CalculationTimeOverHours(const std::string& unixtime, double overHours) {
  const double hours = (DateTime::Now() - StringConverToDateTime(unixtime)).TotalHours();
  return hours >= 0 && hours >= overHours;
}

}  // namespace Game
