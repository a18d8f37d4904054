#include "game/profile/CharacterProfileData.h"

#include "data/records/Sums.h"
#include "game/profile/GameCenterData.h"
#include "game/profile/RankInfoData.h"
#include "game/record/SavedRecord.h"

namespace Game {
namespace {

constexpr const char* nicknameKey = "Character_nickName";
constexpr const char* goldNumKey = "Character_goldNum";
constexpr const char* closetworthNumKey = "Character_closetworthNum";
constexpr const char* funsNumKey = "Character_funsNum";

constexpr int FirstGold = 600;

}  // namespace

CharacterProfileData& CharacterProfileData::Instance() {
  static CharacterProfileData instance;
  return instance;
}

void CharacterProfileData::Merging(Quillo::MergeRules& bag) {
  bag.Sum(goldNumKey, FirstGold).Sum(closetworthNumKey).Sum(funsNumKey);
}

std::string CharacterProfileData::NickName() const { return SavedRecord()->GetOrSetString(nicknameKey, "Me"); }
void CharacterProfileData::SetNickName(const std::string& name) { SavedRecord()->SetData(nicknameKey, name); }

int CharacterProfileData::GoldNum() const { return SavedRecord()->GetOrSetInt(goldNumKey, FirstGold); }
void CharacterProfileData::SetGoldNum(int gold) { SavedRecord()->SetData(goldNumKey, gold); }
void CharacterProfileData::AddGold(int gold) { SetGoldNum(Quillo::Sum(GoldNum(), gold)); }

int CharacterProfileData::ClosetworthNum() const { return SavedRecord()->GetOrSetInt(closetworthNumKey, 0); }
void CharacterProfileData::SetClosetworthNum(int worth) { SavedRecord()->SetData(closetworthNumKey, worth); }

int CharacterProfileData::FunsNum() const { return SavedRecord()->GetOrSetInt(funsNumKey, 0); }

void CharacterProfileData::SetFunsNum(int fans) {
  SavedRecord()->SetData(funsNumKey, fans);
  RankInfoData::Instacne()->UpdateMyRank();
  GameCenterData::Instance().SendLeaderBoard(fans);
}
void CharacterProfileData::AddFans(int fans) { SetFunsNum(Quillo::Sum(FunsNum(), fans)); }

}  // namespace Game
