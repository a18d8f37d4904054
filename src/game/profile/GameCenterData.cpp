#include "game/profile/GameCenterData.h"

#include <algorithm>

#include "data/records/Sums.h"
#include "engine/device/Console.h"
#include "framework/modules/ZunaRoot.h"
#include "game/profile/CharacterProfileData.h"
#include "game/profile/GameCenterRecordModel.h"
#include "game/profile/ZunaGcGpgsService.h"

namespace Game {
namespace {

struct Tier {
  int count;
  int fans;
  const char* achievement;
};
using Tiers = Tier[3];

constexpr Tiers NailFreak = {{5, 20, "achievement_nail_freak_i"},
                             {10, 50, "achievement_nail_freak_ii"},
                             {20, 100, "achievement_nail_freak_iii"}};
constexpr Tiers HairMaster = {{2, 25, "achievement_hair_master_i"},
                              {8, 50, "achievement_hair_master_ii"},
                              {16, 100, "achievement_hair_master_iii"}};
constexpr Tiers Shopaholic = {{20, 25, "achievement_shopaholic_i"},
                              {50, 50, "achievement_shopaholic_ii"},
                              {150, 100, "achievement_shopaholic_iii"}};
constexpr Tiers FashionDesigner = {{10, 25, "achievement_fashion_designer_i"},
                                   {50, 50, "achievement_fashion_designer_ii"},
                                   {150, 100, "achievement_fashion_designer_iii"}};
constexpr Tiers MakeoverMagician = {{10, 25, "achievement_makeover_magician_i"},
                                    {30, 50, "achievement_makeover_magician_ii"},
                                    {80, 100, "achievement_makeover_magician_iii"}};
constexpr Tiers FashionDivas = {{2, 25, "achievement_fashion_divas_i"},
                                {8, 50, "achievement_fashion_divas_ii"},
                                {20, 100, "achievement_fashion_divas_iii"}};

void Reward(const Tiers& tiers, int count) {
  const auto reached = std::ranges::find(tiers, count, &Tier::count);
  if (reached == std::end(tiers)) return;
  CharacterProfileData::Instance().AddFans(reached->fans);
  ZunaGcGpgsService::Instance()->SetAchievementProgressByName(reached->achievement, 100);
  Engine::LogError("Achievement " + std::string(reached->achievement));
}

using Model = GameCenterRecordModel;

void CountItem(const Model::Texts& (Model::*list)() const, void (Model::*setList)(const Model::Texts&),
               const std::string& itemId, const Tiers& tiers) {
  const auto record = Brisel::ZunaRoot::GetInstance<Model>();
  Model::Texts items = (*record.*list)();
  if (std::ranges::find(items, itemId) != items.end()) return;
  items.push_back(itemId);
  record->SaveTogether([&] {
    (*record.*setList)(items);
    Reward(tiers, static_cast<int>(items.size()));
  });
}

}  // namespace

GameCenterData& GameCenterData::Instance() {
  static GameCenterData instance;
  return instance;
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
