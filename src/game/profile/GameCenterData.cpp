#include "game/profile/GameCenterData.h"

#include <algorithm>

#include "data/records/Sums.h"
#include "engine/device/Console.h"
#include "framework/modules/ZunaRoot.h"
#include "game/profile/CharacterProfileData.h"
#include "game/profile/GameCenterRecordModel.h"
#include "game/profile/ZunaGcGpgsService.h"
#include "game/record/SavedRecord.h"

namespace Game {
namespace {

struct Tier {
  int count;
  int fans;
  const char* achievement;
};
struct Series {
  const char* paidKey;  // the count up to which its fans are paid
  Tier tiers[3];
};

constexpr Series NailFreak = {"Achievement_nailFreakPaid",
                              {{5, 20, "achievement_nail_freak_i"},
                               {10, 50, "achievement_nail_freak_ii"},
                               {20, 100, "achievement_nail_freak_iii"}}};
constexpr Series HairMaster = {"Achievement_hairMasterPaid",
                               {{2, 25, "achievement_hair_master_i"},
                                {8, 50, "achievement_hair_master_ii"},
                                {16, 100, "achievement_hair_master_iii"}}};
constexpr Series Shopaholic = {"Achievement_shopaholicPaid",
                               {{20, 25, "achievement_shopaholic_i"},
                                {50, 50, "achievement_shopaholic_ii"},
                                {150, 100, "achievement_shopaholic_iii"}}};
constexpr Series FashionDesigner = {"Achievement_fashionDesignerPaid",
                                    {{10, 25, "achievement_fashion_designer_i"},
                                     {50, 50, "achievement_fashion_designer_ii"},
                                     {150, 100, "achievement_fashion_designer_iii"}}};
constexpr Series MakeoverMagician = {"Achievement_makeoverMagicianPaid",
                                     {{10, 25, "achievement_makeover_magician_i"},
                                      {30, 50, "achievement_makeover_magician_ii"},
                                      {80, 100, "achievement_makeover_magician_iii"}}};
constexpr Series FashionDivas = {"Achievement_fashionDivasPaid",
                                 {{2, 25, "achievement_fashion_divas_i"},
                                  {8, 50, "achievement_fashion_divas_ii"},
                                  {20, 100, "achievement_fashion_divas_iii"}}};

// What the player does on two devices adds up, so a count may pass a tier without ever being at it.
void Reward(const Series& series, int count) {
  const int paid = SavedRecord()->GetOrSetInt(series.paidKey, count - 1);
  for (const Tier& tier : series.tiers) {
    if (tier.count <= paid || tier.count > count) continue;
    CharacterProfileData::Instance().AddFans(tier.fans);
    ZunaGcGpgsService::Instance()->SetAchievementProgressByName(tier.achievement, 100);
    Engine::LogError("Achievement " + std::string(tier.achievement));
  }
  SavedRecord()->SetData(series.paidKey, std::max(paid, count));
}

using Model = GameCenterRecordModel;

void CountItem(const Model::Texts& (Model::*list)() const, void (Model::*setList)(const Model::Texts&),
               const std::string& itemId, const Series& series) {
  const auto record = Brisel::ZunaRoot::GetInstance<Model>();
  Model::Texts items = (*record.*list)();
  if (std::ranges::find(items, itemId) != items.end()) return;
  items.push_back(itemId);
  record->SaveTogether([&] {
    (*record.*setList)(items);
    Reward(series, static_cast<int>(items.size()));
  });
}

}  // namespace

GameCenterData& GameCenterData::Instance() {
  static GameCenterData instance;
  return instance;
}

void GameCenterData::Merging(Quillo::MergeRules& bag) {
  for (const Series* series :
       {&NailFreak, &HairMaster, &Shopaholic, &FashionDesigner, &MakeoverMagician, &FashionDivas})
    bag.Most(series->paidKey);
}

void GameCenterData::SetNailFreakAchievements(const std::string& itemId) {
  CountItem(&Model::NailFreakAchievementsList, &Model::SetNailFreakAchievementsList, itemId, NailFreak);
}
void GameCenterData::SetShopaholicAchievements(const std::string& itemId) {
  CountItem(&Model::ShopAchievementsList, &Model::SetShopAchievementsList, itemId, Shopaholic);
}
void GameCenterData::SetFashionDesignerAchievements(const std::string& itemId) {
  CountItem(&Model::FashionDesignerAchievementsList, &Model::SetFashionDesignerAchievementsList, itemId,
            FashionDesigner);
}
void GameCenterData::SetMakeUpAchievements(const std::string& itemId) {
  CountItem(&Model::MakeUpAchievementsList, &Model::SetMakeUpAchievementsList, itemId, MakeoverMagician);
}

void GameCenterData::AddHairSalonConmpleteTimes() {
  const auto record = Brisel::ZunaRoot::GetInstance<Model>();
  record->SaveTogether([&] {
    record->SetCompleteHairSclonTime(Quillo::Sum(record->CompleteHairSclonTime(), 1));
    Reward(HairMaster, record->CompleteHairSclonTime());
  });
}
void GameCenterData::AddFashionDivasTimes() {
  const auto record = Brisel::ZunaRoot::GetInstance<Model>();
  record->SaveTogether([&] {
    record->SetWinTimes(Quillo::Sum(record->WinTimes(), 1));
    Reward(FashionDivas, record->WinTimes());
  });
}

void GameCenterData::SendLeaderBoard(int value) {
  ZunaGcGpgsService::Instance()->SetLeaderboardScoreByName(LEADERBOARD_FAME_FACTOR, value);
}

}  // namespace Game
