#include "game/map/DailyBounsData.h"

#include <algorithm>
#include <memory>

#include "characters/dress/ZunaDressStateModel.h"
#include "characters/dress/ZunaRoleControl.h"
#include "engine/world/RunState.h"
#include "framework/util/QbTool.h"
#include "framework/util/ZunaData.h"
#include "game/record/SavedRecord.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::QbTool;

namespace {

constexpr const char* ProgressKey = "Daily_Progress";
constexpr const char* RecordTimeKey = "Last_RecordTime";
constexpr const char* LevelGameKey = "Last_LevelGame";
constexpr double VisitIsSavedAfterHours = 1. / 60;

std::unique_ptr<DailyBounsData> instance;
const Engine::ResetsWithRun resets([] { instance.reset(); });

// Takes one of the list by chance, and out of it.
template <class T>
T Draw(std::vector<T>& list) {
  const auto place = list.begin() + Engine::Random::Shared().Range(0, static_cast<int>(list.size()));
  const T drawn = *place;
  list.erase(place);
  return drawn;
}

}  // namespace

DailyBounsData& DailyBounsData::Instance() {
  if (!instance) {
    instance.reset(new DailyBounsData);
    const auto record = SavedRecord();
    record->onReplaced.Add(&*record, [] { instance->m_Visit.clear(); });
  }
  return *instance;
}

void DailyBounsData::Merging(Quillo::MergeRules& bag) {
  bag.Whole(ProgressKey, RecordTimeKey).Most(RecordTimeKey).Most(LevelGameKey);
}

DailyBounsData::DailyBounsData() {
  for (const int coins : {30, 50, 50, 100, 200, 300})
    m_AllRewardItemDatas_Coin.push_back(Engine::Make<DailyRewardItemData>(DailyRewardType::Gold, coins));
}

// Not before there is a girl: the game may be left on its way to the title.
const std::vector<DailyBounsData::Reward>& DailyBounsData::AllRewardItemDatas_Dress() {
  const auto girl = Brisel::ZunaRoot::GetInstance<Brisel::ZunaRoleControl>()->CurRole;
  if (m_DressIsCollected || !girl) return m_AllRewardItemDatas_Dress;
  m_DressIsCollected = true;
  const auto offers = girl->Dress()->DressHolder()->GetUnOwnedItemHolders(
      {"dress", "top", "bottom", "shoes", "stockings", "accessories"}, true);
  for (const auto& offer : offers)
    m_AllRewardItemDatas_Dress.push_back(Engine::Make<DailyRewardItemData>(
        DailyRewardType::Dress, offer->LinkedDressItemHolder(), offer->ParentHolder()->id));
  return m_AllRewardItemDatas_Dress;
}

int DailyBounsData::CurDailyProgress() const { return SavedRecord()->GetOrSetInt(ProgressKey, 1); }
void DailyBounsData::SetCurDailyProgress(int day) { SavedRecord()->SetData(ProgressKey, day); }

std::string DailyBounsData::LastRecordTime() const { return SavedRecord()->GetMoment(RecordTimeKey); }
void DailyBounsData::SetLastRecordTime(const std::string& time) { SavedRecord()->SetData(RecordTimeKey, time); }

std::string DailyBounsData::LastLevelGameTime() const {
  return m_Visit.empty() ? SavedRecord()->GetMoment(LevelGameKey) : m_Visit;
}
void DailyBounsData::SetLastLevelGameTime(const std::string& time) {
  m_Visit.clear();
  SavedRecord()->SetData(LevelGameKey, time);
}

void DailyBounsData::NoteVisit() {
  const std::string saved = SavedRecord()->GetMoment(LevelGameKey);
  if (saved.empty() || GameGlobalData::CalculationTimeOverHours(saved, VisitIsSavedAfterHours))
    SetLastLevelGameTime(QbTool::RecordCurTime());
  else
    m_Visit = QbTool::RecordCurTime();
}

bool DailyBounsData::LevelGameOverTwoDays() const {
  const std::string last = LastLevelGameTime();
  return !last.empty() && CalculationTimeOverDays(last, 2);
}

bool DailyBounsData::CalculationTimeOverDays(const std::string& unixtime, double days) {
  return GameGlobalData::CalculationTimeOverHours(unixtime, days * 24);
}

bool DailyBounsData::DailyGiftAvailable() {
  const std::string picked = LastRecordTime();
  if (picked.empty()) return true;
  if (LevelGameOverTwoDays()) {
    SetCurDailyProgress(1);
    SetLastLevelGameTime("");
    SetLastRecordTime("");
    return true;
  }
  NoteVisit();
  return CalculationTimeOverDays(picked, 1);
}

Engine::DateTime DailyBounsData::NextGift() const {
  return QbTool::StringConverToDateTime(LastRecordTime()).AddDays(1);
}

void DailyBounsData::BeginDraws() {
  EndDraws();
  dailyRewardRate.assign(6, DailyRewardType::Gold);
  dailyRewardRate.insert(dailyRewardRate.end(), 2, DailyRewardType::Dress);
  CoinDatasTemp = m_AllRewardItemDatas_Coin;
}
void DailyBounsData::EndDraws() {
  dailyRewardRate.clear();
  m_DrawnDresses.clear();
}

DailyBounsData::Reward DailyBounsData::GetRandomReward() {
  if (Draw(dailyRewardRate) == DailyRewardType::Gold) {
    if (CoinDatasTemp.empty()) CoinDatasTemp = m_AllRewardItemDatas_Coin;  // fewer amounts than boxes
    return Draw(CoinDatasTemp);
  }
  const std::vector<Reward> dresses = DressesToGive();
  if (dresses.empty()) return Brisel::ZunaData::GetRandomItem(m_AllRewardItemDatas_Coin);
  const Reward dress = Brisel::ZunaData::GetRandomItem(dresses);
  m_DrawnDresses.push_back(dress->itemData->id);
  return dress;
}

// The player may have bought some since the pool was made.
std::vector<DailyBounsData::Reward> DailyBounsData::DressesToGive() {
  const auto owned = Brisel::ZunaRoot::GetInstance<Brisel::ZunaDressStateModel>();
  std::vector<Reward> dresses = AllRewardItemDatas_Dress();
  std::erase_if(dresses, [&](const Reward& each) {
    const std::string& id = each->itemData->id;
    return owned->IsItemPurchased(id) || std::ranges::find(m_DrawnDresses, id) != m_DrawnDresses.end();
  });
  return dresses;
}

void DailyBounsData::RemoveDressRewardItem(const Reward& reward) {
  if (reward->type == DailyRewardType::Gold) return;
  const auto same = std::ranges::find_if(
      m_AllRewardItemDatas_Dress, [&](const Reward& each) { return each->itemData->id == reward->itemData->id; });
  if (same != m_AllRewardItemDatas_Dress.end()) m_AllRewardItemDatas_Dress.erase(same);
}

}  // namespace Game
