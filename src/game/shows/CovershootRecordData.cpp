/*
 * Keeps the cover shoot's count and time in the player's saved record and the chosen theme in
 * memory, and works out scores and fans from them. A theme's index leads to its shops, and these
 * decide which clothes suit. The scoring itself is shared: this class hands WearSuiting and
 * FashionScore a test for the shops of the current theme. So SelectCoverIndex must be set before a
 * score is asked for.
 */
#include "game/shows/CovershootRecordData.h"

#include <algorithm>
#include <map>

#include "data/records/Sums.h"
#include "engine/world/RunState.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/util/QbTool.h"
#include "game/record/SavedRecord.h"
#include "game/shell/GameGlobalData.h"

namespace Game {
namespace {

using Brisel::QbFlurry;
using SceneID = Brisel::ZunaSceneID;

// These keys name values in saved records. A changed key would leave the old value unread.
constexpr const char* EnterSceneNumKey = "coverShootTime_key";
constexpr const char* LastRecordTimekey = "CoverShoot_RecordTime";
constexpr const char* lastAviableStateKey = "LastCovershootState";

// From the index of a theme's card to the shops that suit it.
const std::map<int, std::vector<SceneID>> matchDictionary = {
    {0, {SceneID::DressupEclaires, SceneID::DressupClubCraze}},
    {1, {SceneID::DressupRMoney, SceneID::DressupPopShop, SceneID::DressupClubCraze}},
    {2, {SceneID::DressupEclaires, SceneID::DressupPopShop, SceneID::DressupSunSports}},
    {3, {SceneID::DressupRMoney, SceneID::DressupPopShop, SceneID::DressupSunSports}},
};

// A new run begins with no theme chosen. The count and the times are in the saved record and are
// not touched by this.
const Engine::ResetsWithRun resets([] { CovershootRecordData::Instance() = {}; });

}  // namespace

CovershootRecordData& CovershootRecordData::Instance() {
  static CovershootRecordData instance;
  return instance;
}

// Counts from two copies are added, so 3 and 2 shoots give 5; of two times the greater one stays.
void CovershootRecordData::Merging(Quillo::MergeRules& bag) { bag.Sum(EnterSceneNumKey).Most(LastRecordTimekey); }

int CovershootRecordData::EnterTime() const { return SavedRecord()->GetOrSetInt(EnterSceneNumKey, 0); }
void CovershootRecordData::SetEnterTime(int times) { SavedRecord()->SetData(EnterSceneNumKey, times); }
void CovershootRecordData::AddEnterTime() { SetEnterTime(Quillo::Sum(EnterTime(), 1)); }

std::string CovershootRecordData::LastRecordTime() const { return SavedRecord()->GetMoment(LastRecordTimekey); }
void CovershootRecordData::SetLastRecordTime(const std::string& time) {
  SavedRecord()->SetData(LastRecordTimekey, time);
}

void CovershootRecordData::RecordTime() {
  SetLastRecordTime(Brisel::QbTool::RecordCurTime());
  QbFlurry::LogEvent("Main_Scene_Lock");
}

bool CovershootRecordData::CoverShootAvailable() {
  const bool available = CalculationTimeOverHours(LastRecordTime(), UnlockHour);
  // The state is stored so that the unlock event is logged once, on the change from closed to
  // open, and not at each call. The change to closed is stored without an event here, since
  // RecordTime logs the lock.
  if (available != LastState()) {
    if (available) QbFlurry::LogEvent("Main_Scene_Unlocked");
    SetLastState(available);
  }
  return available;
}

// A shoot recorded at 10:00 gives 16:00.
Engine::DateTime CovershootRecordData::GetUnlockTime() const {
  return StringConverToDateTime(LastRecordTime()).AddHours(UnlockHour);
}

bool CovershootRecordData::LastState() const {
  // A record without the key starts as open, so a new player's first check logs no unlock. Reading
  // can therefore write to the record.
  if (!SavedRecord()->HasKey(lastAviableStateKey)) SavedRecord()->SetData(lastAviableStateKey, true);
  return SavedRecord()->GetBool(lastAviableStateKey);
}
void CovershootRecordData::SetLastState(bool open) { SavedRecord()->SetData(lastAviableStateKey, open); }

Engine::DateTime CovershootRecordData::StringConverToDateTime(const std::string& unixTime) {
  return GameGlobalData::StringConverToDateTime(unixTime);
}
bool CovershootRecordData::CalculationTimeOverHours(const std::string& unixtime, int overHours) {
  return GameGlobalData::CalculationTimeOverHours(unixtime, overHours);
}

// The pointer leads into the constant table and is not the caller's to free. An index without a
// theme, such as the initial -1, gives null.
const std::vector<SceneID>* CovershootRecordData::GetEventContainScene(int coverIndex) {
  const auto theme = matchDictionary.find(coverIndex);
  return theme == matchDictionary.end() ? nullptr : &theme->second;
}

bool CovershootRecordData::IsCurEventContainScene(const std::string& sceneName) const {
  const SceneID shop = GameGlobalData::GetSceneIDWithSceneName(sceneName);
  const std::vector<SceneID>* shops = GetEventContainScene(SelectCoverIndex);
  // The name must belong to a known scene and the theme must exist before its list is searched.
  // With no theme chosen, no shop suits.
  return shop != SceneID::None && shops && std::ranges::find(*shops, shop) != shops->end();
}

bool CovershootRecordData::IsContansItem(const Girls& girls, const std::string& category) const {
  return WearSuiting(girls, category, [this](const std::string& shop) { return IsCurEventContainScene(shop); });
}

int CovershootRecordData::GetFashionScore(const Girls& girls) const {
  return FashionScore(girls, *Brisel::ZunaRoot::GetInstance<GameGlobalData>(),
                      [this](const std::string& shop) { return IsCurEventContainScene(shop); });
}

int CovershootRecordData::GainFansNum(int fashionScore) const {
  // A full score of 300 brings 3600 fans, so a point is worth 12, and each saved shoot adds 20. A
  // score of 150 with 4 shoots gives 1800 + 80 = 1880. The second product is taken in 64 bits, so
  // a large count does not overflow it.
  return Quillo::Sum(fashionScore * BaseCoverShootFansGain / maxFashinScore,
                     std::int64_t{coverShootFactor} * EnterTime());
}

}  // namespace Game
