// What the hair salon saves, and when.

#include <gtest/gtest.h>

#include "activities/salon/hair/HairSalonData.h"
#include "activities/salon/hair/HairSalonRoleEntity.h"
#include "characters/dress/ZunaDressStateModel.h"
#include "tests/characters/GirlsGame.h"

using namespace Game;
using Engine::Ref;
using Words = std::vector<std::string>;

namespace {

class HairSalon : public testing::Test {
 protected:
  ~HairSalon() override { std::filesystem::remove_all(folder); }

  static Ref<Brisel::ZunaRoleEntity> Zuna(GirlsGame& game) {
    const auto girl = GirlsGame::The<Brisel::ZunaRoleControl>().GetOrCreateMainRole("zuna", "Zuna");
    while (!girl->IsReady()) game.Frame();
    return girl;
  }
  static Words Hair(const Ref<Brisel::ZunaRoleEntity>& girl) { return girl->Dress()->GetDressIdsByCategory("hair"); }

  const std::string folder = testing::TempDir() + "velvet-hair";
};

TEST_F(HairSalon, OnlyWhatThePlayerHasChosenOutlivesAGameThatEndsInTheChair) {
  {
    GirlsGame game(folder);
    const auto girl = Zuna(game);
    girl->Dress()->AddDressItem("hair_004_007");
    const auto client = Engine::Make<HairSalonRoleEntity>(girl);
    EXPECT_EQ(client->shape_index, 4);
    EXPECT_EQ(client->color_index, 7);
    client->SitDown();
    client->SetHairShape(1, false);
    EXPECT_EQ(Hair(girl), Words{"hair_001_007"});
  }
  {
    GirlsGame game(folder);
    const auto girl = Zuna(game);
    EXPECT_EQ(Hair(girl), Words{"hair_004_007"}) << "she was only being washed";
    const auto client = Engine::Make<HairSalonRoleEntity>(girl);
    client->SitDown();
    client->SetHair(2, 12, true);
    client->SetHairShape(1, false);
  }
  GirlsGame game(folder);
  const auto girl = Zuna(game);
  EXPECT_EQ(Hair(girl), Words{"hair_002_012"});
  EXPECT_TRUE(girl->Dress()->ItemIsDressed("skirt_001")) << "the cape is no outfit";

  const auto client = Engine::Make<HairSalonRoleEntity>(girl);
  client->SitDown();
  client->SetHairShape(1, false);
  client->ResetHair();
  EXPECT_EQ(Hair(girl), Words{"hair_002_012"}) << "the player leaves before her hair is dry";
}

// Another device has dressed her meanwhile. What she chooses in the chair goes with those clothes.
TEST_F(HairSalon, AnOutfitThatComesWhileSheSitsIsHersWhenSheStandsUp) {
  const auto theirs = [](const std::string& hair) {
    return Words{"body_002", "dress_002", "glasses_001", hair, "head_002", "shoes_001"};
  };
  const auto sorted = [](Words ids) {
    std::ranges::sort(ids);
    return ids;
  };
  const auto arrive = [&](const std::string& hair) {
    std::string worn;
    for (const std::string& id : theirs(hair)) worn += (worn.empty() ? "\"" : ",\"") + id + "\"";
    const auto context = Engine::Context::First();
    context->GetInstance<Quillo::IGameDB>()->SyncState("zunaDressState",
                                                       R"({"roleDressItemIds":{"zuna|Zuna":[)" + worn + "]}}");
    context->GetInstance<Quillo::SyncStatesSignal>()->Dispatch({"zunaDressState"});
  };
  GirlsGame game(folder);
  const auto girl = Zuna(game);
  const auto& saved = GirlsGame::The<Brisel::ZunaDressStateModel>();
  const auto client = Engine::Make<HairSalonRoleEntity>(girl);
  client->SitDown();
  client->SetHairShape(1, false);
  arrive("hair_004_007");
  EXPECT_EQ(Hair(girl), Words{"hair_001_009"}) << "she is still being washed";
  client->PutKeptHairOn();
  client->StandUp();
  EXPECT_EQ(sorted(girl->Dress()->GetAllDressIds()), theirs("hair_004_007"));
  EXPECT_EQ(sorted(saved.GetRoleDressItems("zuna|Zuna")), theirs("hair_004_007"));

  client->UpdateHairOrigin();
  EXPECT_EQ(client->shape_index, 4);
  client->SitDown();
  arrive("hair_003_009");
  client->SetHair(2, 12, true);
  EXPECT_EQ(sorted(saved.GetRoleDressItems("zuna|Zuna")), theirs("hair_002_012"));
  for (const char* covered : {"dress_002", "glasses_001"})
    EXPECT_FALSE(girl->Dress()->GetDressItem(covered)->IsActive()) << covered;
}

TEST_F(HairSalon, WhatSheCameWithIsHers) {
  GirlsGame game(folder);
  const auto girl = Zuna(game);  // her first hair is hair_003_009
  girl->Dress()->AddDressItem("hair_004_007");
  const auto client = Engine::Make<HairSalonRoleEntity>(girl);
  client->SetHair(2, 12, true);
  const auto hers = [&](HairsalonCategory category) {
    std::vector<int> numbers;
    for (int i = 1; i <= HairsalonCategoryExtensions::GetCount(category); ++i)
      if (client->IsHers(category, i)) numbers.push_back(i);
    return numbers;
  };
  EXPECT_EQ(hers(HairsalonCategory::HairDress), (std::vector{3, 4}));
  EXPECT_EQ(hers(HairsalonCategory::HairColor), (std::vector{7, 9}));
}

TEST(HairSalonAnimation, SheTakesAPoseAndStandsByTwice) {
  HairSalonAnimationData idle;
  std::string before;
  for (int round = 0; round < 20; ++round) {
    const std::string pose = idle.GetNextAnimData()->AnimName;
    EXPECT_NE(pose, "salon_standby");
    EXPECT_NE(pose, before);
    before = pose;
    for (int i = 0; i < 2; ++i) EXPECT_EQ(idle.GetNextAnimData()->AnimName, "salon_standby");
  }
  idle.SetPoseEnable(false);
  for (int i = 0; i < 5; ++i) EXPECT_EQ(idle.GetNextAnimData()->AnimName, "salon_standby");
}

}  // namespace
