// What a player earns and spends, and what leads a new one.

#include "engine/canvas/Text.h"
#include "framework/util/QbTool.h"
#include "game/guide/GuideData.h"
#include "game/guide/GuideManager.h"
#include "game/map/Street.h"
#include "game/profile/GameCenterData.h"
#include "game/profile/GameCenterRecordModel.h"
#include "game/profile/ZunaGcGpgsService.h"
#include "game/purse/GameButtonStateControl.h"
#include "game/purse/GoldSignals.h"
#include "game/record/NailStateModel.h"
#include "game/shell/GameSceneIDExtensions.h"
#include "tests/game/PurseGame.h"

using namespace Game;
using Brisel::ZunaMainController;
using Brisel::ZunaRoot;
using Brisel::ZunaSceneID;

namespace {

TEST_F(Purse, OnlyADebugBuildGivesGoldForAKey) {
  for (const bool debug : {true, false}) {
    Engine::TheDevice().debugBuild = debug;
    const int gold = profile.GoldNum();
    Engine::ThePointers().Type("a");
    Frames(2);
    EXPECT_EQ(profile.GoldNum(), gold + (debug ? 100 : 0));
  }
}

// A long frame may carry it far beyond the end.
TEST_F(Purse, TheCarComesBackFromBeyondTheStreet) {
  Engine::Transform& car = Engine::FindObject("Car")->GetTransform();
  const auto shadow = Engine::FindObject("Car")->FindBelow("shadow");
  const auto ends = Engine::FindComponent<Street>()->EndsOf(*car.Parent());
  EXPECT_EQ(ends.left, -500);
  for (const bool right : {false, true}) {
    const float beyond = right ? ends.right + 200 : ends.left - 200;
    car.SetLocalPosition({beyond, 0, 0});
    Frames(1);
    EXPECT_EQ(shadow->IsActiveSelf(), !right) << "it turned";
    Frames(45);
    EXPECT_NEAR(car.LocalPosition().x, beyond + (right ? -1 : 1) * 300 * 46 / 30.f, 1);
  }
}

TEST_F(Purse, AHatIsPaidAndHersAtOnceWhileCoinAfterCoinFlies) {
  const auto lock = The<GameButtonStateControl>("Hat");
  const auto model = ZunaRoot::GetInstance<NailStateModel>();
  int released = 0;
  lock->OnReleased = [&] { ++released; };
  lock->InitState({.itemId = "hat", .price = 45}, model);

  profile.SetGoldNum(44);
  lock->Work();
  Frames(2);
  EXPECT_TRUE(ZunaMainController::isPopupShowing()) << "it tells her where to earn more";
  EXPECT_FALSE(model->IsItemPurchased("hat"));

  profile.SetGoldNum(100);
  lock->Work();
  EXPECT_TRUE(model->IsItemPurchased("hat"));
  EXPECT_EQ(profile.GoldNum(), 55);
  EXPECT_FALSE(ZunaMainController::TouchEnable());
  const auto number = Engine::FindObject("Coins")->FindBelow("Number")->Get<Engine::Text>();
  std::vector<std::string> shown = {number->GetText()};
  for (int frame = 0; !released && frame < 90; ++frame) {
    Frames(1);
    if (number->GetText() != shown.back()) shown.push_back(number->GetText());
  }
  EXPECT_EQ(shown, (std::vector<std::string>{"80", "60", "55"}));
  EXPECT_EQ(released, 1);
  EXPECT_TRUE(ZunaMainController::TouchEnable());

  EXPECT_TRUE(Engine::FindObject("particle_getfree"));
  lock->Work();
  Frames(30);
  EXPECT_EQ(profile.GoldNum(), 55) << "nobody pays twice";
  EXPECT_FALSE(Engine::FindObject("particle_getfree")) << "the sparkles are over";
  ZunaRoot::GetInstance<ReleaseGoldLockSignal>()->Dispatch();  // something else is paid
  lock->Work();
  EXPECT_FALSE(Engine::FindObject("particle_getfree")) << "it is no longer new";
}

TEST_F(Purse, WhoTakesOverWhileCoinsFlyBuysNothing) {
  const auto lock = The<GameButtonStateControl>("Hat");
  lock->InitState({.itemId = "hat", .price = 45}, ZunaRoot::GetInstance<NailStateModel>());
  lock->OnReleased = [&] { lock->Work(); };
  profile.SetGoldNum(100);
  lock->Work();
  Frames(5);
  ZunaRoot::GetInstance<Quillo::IGameDB>()->SyncState("nailStateData", "{}");
  Dispatch<Quillo::SyncStatesSignal>(std::vector<std::string>{"nailStateData"});
  profile.SetGoldNum(700);
  Frames(60);
  EXPECT_EQ(profile.GoldNum(), 700);
  EXPECT_TRUE(ZunaMainController::TouchEnable());
}

// Also when nothing else is saved, and nobody leaves the game.
TEST_F(Purse, AHatBoughtOnAFullDiskIsSavedWhenThereIsRoom) {
  const auto lock = The<GameButtonStateControl>("Hat");
  lock->InitState({.itemId = "hat", .price = 45}, ZunaRoot::GetInstance<NailStateModel>());
  profile.SetGoldNum(100);
  const std::string file = Engine::TheDevice().dataFolder + "/DB/game.db";
  const auto saved = [&](const char* text) {
    return TestStore::Query(file, std::string("SELECT state_id FROM state WHERE state_data LIKE '%") + text + "%'", 1);
  };
  TestStore::Execute(file, "CREATE TRIGGER full BEFORE UPDATE ON state BEGIN SELECT RAISE(FAIL, 'full'); END");
  lock->Work();
  Frames(30 * 10);
  EXPECT_EQ(saved("goldNum\\\":100"), "GameRecordState\n");
  TestStore::Execute(file, "DROP TRIGGER full");
  Frames(30 * 4);
  EXPECT_EQ(saved("goldNum\\\":55"), "GameRecordState\n");
  EXPECT_EQ(saved("\"hat\""), "nailStateData\nGameCenterRecord\n");
}

TEST_F(Purse, AchievementsPayFansOnceForDifferentThings) {
  GameCenterData& center = GameCenterData::Instance();
  for (const char* item : {"a", "a", "b", "c", "d", "d"}) center.SetNailFreakAchievements(item);
  EXPECT_EQ(profile.FunsNum(), 0);
  for (const char* item : {"e", "e", "f"}) center.SetNailFreakAchievements(item);
  EXPECT_EQ(profile.FunsNum(), 20);
  for (int visit = 0; visit < 9; ++visit) center.AddHairSalonConmpleteTimes();
  EXPECT_EQ(profile.FunsNum(), 20 + 25 + 50);

  // Visits on another device have led past the last step.
  ZunaRoot::GetInstance<GameCenterRecordModel>()->SetCompleteHairSclonTime(16);
  for (int visit = 0; visit < 2; ++visit) center.AddHairSalonConmpleteTimes();
  EXPECT_EQ(profile.FunsNum(), 20 + 25 + 50 + 100);
}

TEST_F(Purse, ChildrenUnderThirteenAreNotSignedIn) {
  const auto service = ZunaGcGpgsService::Instance();
  EXPECT_FALSE(service->AgeGateAgeSelected());
  for (const int age : {12, 13}) {
    lines.clear();
    service->SetAgeGateAge(age);
    service->ShowAgeGatePopup();
    EXPECT_EQ(Count("SocialService.Init"), age > 12);
    EXPECT_FALSE(ZunaMainController::isPopupShowing()) << "her age is known";
  }
}

TEST_F(Purse, TheGuideLiftsWhatToTouchAndEndsAfterTenTouches) {
  const auto guide = The<GuideManager>("Guide");
  const auto hat = Engine::FindObject("Hat");
  const auto home = hat->GetTransform().Parent();
  guide->SetGuideEnable(true);
  for (int i = 0; i < 2; ++i) guide->ShowGuide(hat, false);
  EXPECT_EQ(hat->GetTransform().Parent()->Object().Name(), "Lifted");
  for (int touch = 1; touch <= 10; ++touch) {
    EXPECT_FALSE(GuideData::Instance().GuideOver()) << touch;
    Tap("Guide");
  }
  EXPECT_TRUE(GuideData::Instance().GuideOver());
  EXPECT_EQ(hat->GetTransform().Parent(), home);
  EXPECT_FALSE(Engine::FindObject("Lifted"));
}

TEST_F(Purse, AContestWhoseTableCannotBeReadOffersNothing) {
  struct WithoutShows : GameGlobalData {
    void Init() override {}
  };
  EXPECT_TRUE(Engine::Make<WithoutShows>()->GetRandomEvents().empty());
}

TEST_F(Purse, TheContestOffersFourShowsAndANewOneEachDay) {
  GameGlobalData& game = Shared();
  for (int day = 0; day < 20; ++day, later += 24 * 3600 + 1) {
    const auto offered = game.GetRandomEvents();
    ASSERT_EQ(offered.size(), 4u);
    EXPECT_EQ(offered[0]->m_EventType, EventType::FreeStyle);
    for (std::size_t i = 0; i < 4; ++i)
      for (std::size_t k = 0; k < i; ++k) EXPECT_NE(offered[i], offered[k]);
    EXPECT_EQ(offered[1]->m_EventStatusType, EventStatusType::TimeLock);
    EXPECT_EQ(game.GetTimeLockEvent(), offered[1]) << "the same all day";
  }
  EXPECT_TRUE(game.ContestEventAvailable());
  game.RecordTime();
  later += 4 * 3600 - 60;
  EXPECT_FALSE(game.ContestEventAvailable());
  later += 61;
  EXPECT_TRUE(game.ContestEventAvailable());
}

// It was a year ahead, and somebody has set it right.
TEST_F(Purse, AWrongClockLocksNothingForLonger) {
  constexpr double Hour = 3600, Year = 365 * 24 * Hour;
  later = Year;
  const auto show = Shared().GetTimeLockEvent();
  Shared().RecordTime();
  Daily().SetLastRecordTime(Brisel::QbTool::RecordCurTime());
  Daily().SetCurDailyProgress(3);
  EXPECT_FALSE(Daily().DailyGiftAvailable());

  later = 0;
  EXPECT_FALSE(Shared().ContestEventAvailable());
  EXPECT_LT((Shared().GetUnlockTime() - Engine::DateTime::Now()).TotalHours(), 4.01);
  EXPECT_FALSE(Daily().DailyGiftAvailable());
  EXPECT_FALSE(Shared().CurTimeIsNextDay());
  later = 4 * Hour + 1;
  EXPECT_TRUE(Shared().ContestEventAvailable());
  later = 24 * Hour + 1;
  EXPECT_TRUE(Daily().DailyGiftAvailable());
  EXPECT_EQ(Daily().CurDailyProgress(), 3) << "she was not away";
  EXPECT_TRUE(Shared().CurTimeIsNextDay());
}

TEST_F(Purse, ScenesAreFoundByNameInAnyCase) {
  EXPECT_EQ(GameSceneIDExtensions::GetSceneID("MAP"), ZunaSceneID::Map);
  EXPECT_EQ(GameSceneIDExtensions::GetSceneID("Spa"), ZunaSceneID::None);
  EXPECT_EQ(GameSceneIDExtensions::GetSceneID("null"), ZunaSceneID::None);
}

}  // namespace
