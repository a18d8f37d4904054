// The real town, entered from the title.

#include <set>

#include "characters/dress/ZunaDressStateModel.h"
#include "data/models/GameStateModel.h"
#include "engine/canvas/Text.h"
#include "engine/device/Files.h"
#include "engine/device/Window.h"
#include "engine/render/Room.h"
#include "engine/render/Texture.h"
#include "framework/ZunaMainController.h"
#include "framework/buttons/ZunaUINormalButton.h"
#include "framework/data/ZunaGlobalRecordModel.h"
#include "framework/modules/ZunaRoot.h"
#include "framework/popups/PopupSignals.h"
#include "framework/util/QbShot.h"
#include "game/guide/GuideData.h"
#include "game/guide/GuideManager.h"
#include "game/map/DailyBounsData.h"
#include "game/profile/CharacterProfileData.h"
#include "game/profile/RankInfoData.h"
#include "game/shell/GameGlobalData.h"
#include "kernel/signals/SyncSignals.h"
#include "tests/services/StartedGame.h"

using namespace Game;
using Brisel::ZunaMainController;
using Brisel::ZunaSceneID;

namespace {

// Starts the real game in a small offscreen window with drawing off and leaves it at the title.
// Tests set the player's record first where the town should find it, then enter the map and look
// for objects by name, or read the analytics file.
class Town : public StartedGame {
 protected:
  Town() {
    Engine::Resources::SetFolders({"content/resources"});
    // The girls have their pictures taken there.
    Engine::Window::Open({.width = 480, .height = 270, .offscreen = true, .title = ""});
    Engine::SetDrawing(false);
    Start();
    Frames(3);
  }
  // Lets two frames pass, then waits until the place takes touches. After 600 frames it goes on
  // without a failure, and the test's own checks have to notice.
  void Enter(ZunaSceneID scene) {
    ZunaMainController::EnterScene(scene);
    Frames(2);
    for (int frame = 0; !ZunaMainController::TouchEnable() && frame < 600; ++frame) Frames(1);
  }
};

// The three girls have their pictures taken for the rank list, and there are clothes they could be given.
TEST_F(Town, ForgetsOldTripsKnowsTheGirlsAndTellsWhereThePlayerGoes) {
  const auto game = Brisel::ZunaRoot::GetInstance<GameGlobalData>();
  game->SetBackToSceneID(ZunaSceneID::Contest);
  Enter(ZunaSceneID::Map);
  EXPECT_EQ(game->BackToSceneID(), ZunaSceneID::None) << "an abandoned trip does not lead back to the contest later";

  EXPECT_EQ(Brisel::ZunaRoot::GetInstance<Quillo::GameStateModel>()->CurrentSceneName(), "Map");

  EXPECT_EQ(RankInfoData::Instacne()->HeadPics().size(), 3u);

  DailyBounsData& daily = DailyBounsData::Instance();
  const std::size_t dresses = daily.AllRewardItemDatas_Dress().size();
  ASSERT_GT(dresses, 0u);
  // One dress is taken out of the choice, so the count must fall by exactly one.
  daily.RemoveDressRewardItem(daily.AllRewardItemDatas_Dress().front());
  EXPECT_EQ(daily.AllRewardItemDatas_Dress().size(), dresses - 1);
  // Six coin gifts and two dresses make eight boxes. A draw uses up its entry, so eight draws
  // bring each entry once.
  daily.dailyRewardRate.assign(6, DailyRewardType::Gold);
  daily.dailyRewardRate.insert(daily.dailyRewardRate.end(), 2, DailyRewardType::Dress);
  daily.CoinDatasTemp = daily.AllRewardItemDatas_Coin();
  // The order is left to chance, so the amounts are compared as a sorted set that keeps doubles. A
  // dress counts as 0 coins.
  std::multiset<int> coins;
  for (int box = 0; box < 8; ++box) coins.insert(daily.GetRandomReward()->CoinNum);
  EXPECT_EQ(coins, (std::multiset{0, 0, 30, 50, 50, 100, 200, 300})) << "two of them are dresses";

  const auto shot = Brisel::QbShot::GetScreenShotWithRatio(0.6694915f, nullptr, Brisel::TextureFormat::RGB24);
  // The full height is kept and the width follows from the ratio: 270 * 0.6694915 is about 180.8,
  // cut to 180.
  EXPECT_EQ(shot->Width(), 180);
  EXPECT_EQ(shot->Height(), 270);
  const auto small = RankInfoData::changeTextureSize(*shot, 60);
  EXPECT_EQ(small->Height(), 90);
  // From 180 to 60 wide, three pixels become one. Pixel (20, 30) stands for columns 60 to 62 and
  // rows 90 to 92, whose middle is (61, 91).
  EXPECT_EQ(small->GetPixel(20, 30), shot->GetPixel(61, 91)) << "the middle of nine";

  Brisel::ZunaRoot::GetInstance<Brisel::ZunaGlobalRecordModel>()->SetFirstTimeFlowOver(true);
  Enter(ZunaSceneID::NailSalon);
  EXPECT_TRUE(game->GetEnterScene(SceneStatusType::Nail));
  Enter(ZunaSceneID::Spa);
  // A missing file reads as empty text, and the first event then fails the test.
  const std::string told = Engine::ReadFile(Engine::TheDevice().dataFolder + "/analytics.jsonl").value_or("");
  // These are pieces of lines, so whatever else an event carries does not matter. The first trip
  // is told as a click on the map, the second, straight from the salon to the spa, as a click on
  // done.
  const char* const events[] = {
      R"({"begin":"Map_duration_unlocked")",
      R"({"end":"Map_duration_unlocked")",
      R"({"begin":"Nail Salon_duration_unlocked")",
      R"("Scene_Entry","parameters":{"From_Map_Click":"Nail Salon_unlocked","0_Progress":0}})",
      R"({"end":"Nail Salon_duration_unlocked")",
      R"("Scene_Entry","parameters":{"From_Done_Click":"2_Spa_unlocked","2_Progress":1}})",
  };
  // The search goes on from the last find, so the events must come in this order, though others
  // may stand between them.
  std::size_t place = 0;
  for (const char* event : events) {
    place = told.find(event, place);
    ASSERT_NE(place, told.npos) << event << "\n" << told;
  }
}

// All boxes are owned before the first one opens; their coins come one after the other.
TEST_F(Town, OpensAllGiftsOfTheFifthDayAtOnce) {
  GuideData::Instance().SetCurGuide(4);
  DailyBounsData& daily = DailyBounsData::Instance();
  daily.SetCurDailyProgress(5);
  Enter(ZunaSceneID::Map);
  Frames(90);
  const auto owned = Brisel::ZunaRoot::GetInstance<Brisel::ZunaDressStateModel>();
  const CharacterProfileData& profile = CharacterProfileData::Instance();
  // Coins and the number of owned items in one text, so a gift of either kind changes it.
  const auto has = [&] {
    return std::to_string(profile.GoldNum()) + " coins and " +
           std::to_string(owned->GetState()->purchasedItemIds.size());
  };
  // Reads the number on the screen, which may lag behind the purse.
  const auto shown = [] { return Engine::FindObject("Coins")->FindBelow("Number")->Get<Engine::Text>()->GetText(); };
  ZunaMainController::ShowPopup("DailyBounsPopup", Quillo::IModalMaskType::NonMasked, {});
  Frames(30);
  const std::string before = has();
  Engine::FindObject("All")->GetBelow<Brisel::ZunaUINormalButton>()->OnClick();
  // No frame runs between the click and this line, so the gifts must be in the record before a box
  // has opened.
  const std::string after = has();
  EXPECT_NE(after, before);
  // Six entries are used up, one for each box opened.
  EXPECT_EQ(daily.dailyRewardRate.size(), 2u) << "of eight";
  EXPECT_EQ(daily.CurDailyProgress(), 6);
  EXPECT_FALSE(daily.DailyGiftAvailable());
  Frames(60);
  EXPECT_NE(shown(), std::to_string(profile.GoldNum())) << "some coins still come";
  Frames(30 * 6);
  EXPECT_EQ(shown(), std::to_string(profile.GoldNum()));
  // The flying coins are for show: their arrival must not add to the purse a second time.
  EXPECT_EQ(has(), after);
}

// The first gift is in the record, and the game ended before the magazine's letter came.
TEST_F(Town, InvitesWhoLeftWithHerFirstGiftAndOnlyOnce) {
  GuideData::Instance().SetCurGuide(3);
  // The same record is visited twice; the first visit must leave a mark that keeps the second one
  // quiet.
  for (const bool invited : {true, false}) {
    Enter(ZunaSceneID::Map);
    EXPECT_EQ(bool(Engine::FindObject("Invitation")), invited);
    // The letter is closed and given 30 frames to go, so the next visit does not find the old one.
    Brisel::ZunaRoot::GetInstance<Brisel::ZunaRemovePopupSignal>()->Dispatch();
    Frames(30);
  }
}

// The player has gone the whole way on another device, and the server brings that record in the middle of the town.
TEST_F(Town, LeadsNobodyWhoseNewRecordKnowsTheWay) {
  Enter(ZunaSceneID::Map);
  const auto guide = Engine::FindObject("Guide"), house = Engine::FindObject("DressupHiphop");
  ASSERT_TRUE(guide->FindBelow("Mask")->IsActive());
  // While the guide points at it, the house hangs under "Lifted" instead of its own parent,
  // "Street".
  ASSERT_EQ(house->GetTransform().Parent()->Object().Name(), "Lifted");

  GuideData::Instance().SetCurGuide(4);
  // The new record is already in place when the signal tells of it. No frame follows, so the guide
  // has to let go within the Dispatch.
  Dispatch<Quillo::SyncStatesSignal>(std::vector<std::string>{"GameRecordState"});
  EXPECT_FALSE(guide->FindBelow("Mask")->IsActive()) << "it would catch each tap";
  EXPECT_EQ(house->GetTransform().Parent()->Object().Name(), "Street");
  EXPECT_TRUE(Engine::FindObject("DailyBouns")) << "nobody would tell her of the gifts";
}

// Who climbs is cheered; who has as many fans as a rival stands behind.
TEST_F(Town, OpensTheRankListWhenHerPlaceHasChanged) {
  GuideData::Instance().SetCurGuide(4);
  struct Visit {
    int fans;
    int place;
    bool opens;
    int cheers;  // so far
  };
  // The order matters, as each visit is measured against the place of the one before. The top
  // rival has 51810 fans: one more puts her first, the same number puts her second. Falling opens
  // the list too, but without a cheer.
  for (const Visit& visit :
       {Visit{98, 100, false, 0}, {51811, 1, true, 1}, {51900, 1, false, 1}, {51810, 2, true, 1}}) {
    SCOPED_TRACE(visit.fans);
    CharacterProfileData::Instance().SetFunsNum(visit.fans);
    // The level counts from 0, the place from 1.
    EXPECT_EQ(RankInfoData::Instacne()->CurRankLevel() + 1, visit.place);
    Enter(ZunaSceneID::Map);
    EXPECT_EQ(bool(Engine::FindObject("RankPopup")), visit.opens);
    const std::string told = Engine::ReadFile(Engine::TheDevice().dataFolder + "/analytics.jsonl").value_or("");
    int cheers = 0;
    // Counts the reports in the whole file, so the number includes earlier visits.
    for (std::size_t at = 0; (at = told.find("Ranking_Reached", at)) != told.npos; ++at) ++cheers;
    EXPECT_EQ(cheers, visit.cheers);
  }
}

TEST_F(Town, GuidesToTheSameHouseInAWindowOfAnotherSize) {
  Enter(ZunaSceneID::Map);
  const Engine::Ref<Engine::Transform> house = Engine::FindObject("Lifted")->GetTransform().Child(0);
  // The canvas is 768 units high for 270 pixels, so half of the 480 pixel width is 240 * 768 /
  // 270, about 683 units. Adding it turns a distance from the middle into one from the left edge.
  const float place = house->LocalPosition().x + 240 * 768 / 270.f;  // from the left edge
  Engine::Window::Resize(360, 270);
  Frames(2);
  // The pointing hand has to follow the house after the window has become narrower.
  EXPECT_NEAR(Engine::FindObject("Touch")->GetTransform().Position().x, house->Position().x, 0.01f);
  Engine::FindComponent<GuideManager>()->SkipGuide();
  Frames(1);
  // Back in the street, the house's own x must equal the distance from the left edge taken before
  // the resize, within one unit.
  EXPECT_NEAR(house->LocalPosition().x, place, 1) << "it stands in its gap of the street";
}

}  // namespace
