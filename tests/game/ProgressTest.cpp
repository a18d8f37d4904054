// What brings a player back: the daily gifts, the age, the settings.

#include "characters/dress/ZunaDressStateModel.h"
#include "characters/dress/ZunaRoleControl.h"
#include "data/records/GameElementData.h"
#include "engine/canvas/Text.h"
#include "engine/values/Random.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/popups/PopupSignals.h"
#include "framework/util/QbTool.h"
#include "game/guide/GuideData.h"
#include "game/map/DailyRewardItemView.h"
#include "game/map/DailySignals.h"
#include "game/profile/ZunaGcGpgsService.h"
#include "game/purse/InFlight.h"
#include "game/record/SavedRecord.h"
#include "game/settings/GameAgeGateManagerView.h"
#include "services/PublishingSignals.h"
#include "services/standin/StandInScreen.h"
#include "tests/game/PurseGame.h"
#include "ui/sound/SoundManager.h"

using namespace Game;
using Brisel::ZunaMainController;
using Brisel::ZunaRoot;

namespace {

class Progress : public Purse {
 protected:
  void Open(const char* popup) {
    ZunaMainController::ShowPopup(popup, Quillo::IModalMaskType::NonMasked, ZunaAudioID::None);
    Frames(15);
  }
  void WaitForEnd() {
    for (int frame = 0; ZunaMainController::isPopupShowing() && frame < 300; ++frame) Frames(1);
    ASSERT_FALSE(ZunaMainController::isPopupShowing());
    EXPECT_TRUE(ZunaMainController::TouchEnable());
    Frames(1);
  }
  static bool Shows(const char* name) { return bool(Engine::FindObject(name)); }
};

class Gifts : public Progress {
 protected:
  Gifts() {
    Prepare();
    GuideData::Instance().SetCurGuide(4);
  }

  // What the town brings.
  static void Prepare() {
    ZunaRoot::Bind<DailyProgressSignal>(Engine::Unnamed);
    ZunaRoot::Bind<DailyProgressStateUpdateSignal>(Engine::Unnamed);
    ZunaRoot::Bind<ControlRewardItem>(Engine::Unnamed);
    ZunaRoot::Bind<GenerCoinGroundSignal>(Engine::Unnamed);
  }
  static std::string Counter() {
    return Engine::FindObject("Coins")->FindBelow("Number")->Get<Engine::Text>()->GetText();
  }
  // The gold that the open boxes show.
  static int Shown() {
    int gold = 0;
    for (int box = 1; box <= 6; ++box)
      if (const auto number = Engine::FindObject("Gift " + std::to_string(box))->FindBelow("coinNum");
          number->IsActive())
        gold += std::stoi(number->Get<Engine::Text>()->GetText());
    return gold;
  }
};

TEST_F(Gifts, AFortnightOfThem) {
  Engine::Random::SeedAll(1);  // in a few fortnights of a thousand there is hardly a dress
  const auto roles = ZunaRoot::GetInstance<Brisel::ZunaRoleControl>();
  const auto& [id, name] = *GameGlobalData::MainRoleNames().begin();
  roles->CurRole = roles->GetOrCreateMainRole(GameGlobalData::GetRoleConfigID(id), name);
  const auto owned = ZunaRoot::GetInstance<Brisel::ZunaDressStateModel>();

  for (int day = 0; day < 14; ++day, later += 24 * 3600) {
    SCOPED_TRACE(day);
    EXPECT_EQ(Daily().CurDailyProgress(), day == 0 ? 1 : (day - 1) % 5 + 2) << "the sixth lasts until the next gift";
    const int gold = profile.GoldNum();
    Open("DailyBounsPopup");
    const bool all = Shows("All");
    EXPECT_EQ(all, day % 5 == 4);
    if (all)
      Play("tap key OpenAllItem");
    else
      Tap("Gift " + std::to_string(day % 6 + 1));
    Frames(all ? 90 : 45);
    EXPECT_EQ(profile.GoldNum(), gold + Shown());
    if (!all) Play("tap key HaveDone");
    WaitForEnd();
    EXPECT_EQ(Counter(), std::to_string(profile.GoldNum()));
    EXPECT_FALSE(Daily().DailyGiftAvailable());
  }
  const std::vector<std::string> dresses = owned->GetState()->purchasedItemIds;
  EXPECT_GE(dresses.size(), 2u);
  EXPECT_EQ(std::set(dresses.begin(), dresses.end()).size(), dresses.size()) << "none came twice";
}

// Their coins come in between one another.
TEST_F(Gifts, TheCounterKeepsUpWithAllBoxesOfTheFifthDay) {
  Daily().SetCurDailyProgress(5);
  Open("DailyBounsPopup");
  int shown = std::stoi(Counter());
  Play("tap key OpenAllItem");
  while (ZunaMainController::isPopupShowing()) {
    Frames(1);
    const int before = std::exchange(shown, std::stoi(Counter()));
    const int arrived = profile.GoldNum() - InFlight::gold;
    ASSERT_TRUE(shown == arrived || shown > before) << shown << " of " << arrived;
  }
}

TEST_F(Gifts, LieInEveryBoxHoweverFewAmountsThereAre) {
  Daily().BeginDraws();
  Daily().CoinDatasTemp.resize(1);
  for (int box = 1; box <= 6; ++box) EXPECT_TRUE(Daily().GetRandomReward()) << "box " << box;
}

TEST_F(Gifts, ComeADayLaterAndBeginAnewAfterTwoDaysAway) {
  Daily().SetCurDailyProgress(3);
  Daily().SetLastRecordTime(Brisel::QbTool::RecordCurTime());
  EXPECT_FALSE(Daily().DailyGiftAvailable());
  struct Step {
    double hours;
    bool available;
    int day;
  };
  for (const Step& step :
       {Step{23.9, false, 3}, {0.2, true, 3}, {-72, false, 3}, {23.9, false, 3}, {0.2, true, 3}, {48.1, true, 1}}) {
    SCOPED_TRACE(step.hours);
    later += step.hours * 3600;
    EXPECT_EQ(Daily().DailyGiftAvailable(), step.available);
    EXPECT_EQ(Daily().CurDailyProgress(), step.day);
  }
}

TEST_F(Gifts, TheFirstOneIsHersEvenIfTheGameEndsWhileItOpens) {
  GuideData::Instance().SetCurGuide(2);
  Open("DailyBounsPopup");
  EXPECT_FALSE(Shows("Close"));
  Tap("Gift 2");
  Tap("Gift 3");
  Again();
  EXPECT_EQ(profile.GoldNum(), 600 + 250);
  EXPECT_EQ(GuideData::Instance().CurGuide(), 3);
  EXPECT_EQ(Daily().CurDailyProgress(), 2);
  Engine::Scenes::SetFolders({"tests/content/scenes"});
  world->GetScenes().Load("Purse");
  Frames(2);
  Prepare();
  Open("DailyBounsPopup");
  Play("tap id Popup_Close");  // nothing is left to take, and the way is free
  WaitForEnd();
}

TEST_F(Gifts, AVideoOpensOneMore) {
  Open("DailyBounsPopup");
  Tap("Gift 1");
  Frames(60);
  const int gold = profile.GoldNum();
  Tap("Gift 2");
  Frames(30);
  const auto box = The<DailyRewardItemView>("Gift 2");
  EXPECT_TRUE(box->IsClosed());
  EXPECT_EQ(profile.GoldNum(), gold);

  EXPECT_EQ(Play("tap key MoreAward"), "");
  Dispatch<Quillo::RewardedAdResultSignal>(true, Quillo::GameElementData{Quillo::GameElementType::State, "hat", 0});
  EXPECT_FALSE(box->ButtonEnable) << "that was another video";
  Frames(6 * 30);
  Quillo::StandInScreen::Get().Leave();
  Frames(2);
  ASSERT_TRUE(box->ButtonEnable);
  Tap("Gift 2");
  EXPECT_FALSE(box->IsClosed());
  EXPECT_FALSE(The<DailyRewardItemView>("Gift 3")->ButtonEnable) << "one for each video";

  Play("tap key HaveDone");
  WaitForEnd();
}

TEST_F(Gifts, AVideoOnItsWayKeepsNothingOfAClosedPopup) {
  int listeners = 0;
  for (int day = 0; day < 2; ++day, later += 24 * 3600) {
    Open("DailyBounsPopup");
    Tap("Gift 1");
    Frames(60);
    EXPECT_EQ(Play("tap key MoreAward"), "");
    ZunaRoot::GetInstance<Brisel::ZunaRemovePopupSignal>()->Dispatch();
    Frames(6 * 30);
    Quillo::StandInScreen::Get().Leave();
    WaitForEnd();
    Frames(45);
    if (day == 0) listeners = Engine::HandlerBase::Count();
  }
  EXPECT_EQ(Engine::HandlerBase::Count(), listeners);
}

TEST_F(Progress, TheWheelAsksHerAgeOnce) {
  const auto service = ZunaGcGpgsService::Instance();
  service->ShowAgeGatePopup();
  service->ShowAgeGatePopup();
  Frames(20);
  const auto wheel = Engine::FindObject("GameAgeGatePopup")->Get<GameAgeGateManagerView>();
  EXPECT_EQ(wheel->CurAge(), -1);
  EXPECT_NE(Play("tap key AgeGateOK"), "") << "there is no age yet";

  struct Turn {
    const char* lines;
    int age;
  };
  for (const Turn& turn : {Turn{"tap key AgeGateUp\ntap key AgeGateUp\nwait 1", 2},
                           {"tap Age_4\nwait 1", 4},
                           {"tap key AgeGateDown\nwait 1", 3},
                           {"press 683 390\nmove 683 270 0.5\nwait 1\nrelease\nwait 1", -1},
                           {"tap key AgeGateDown\ntap key AgeGateDown\nwait 1", 98}}) {
    SCOPED_TRACE(turn.lines);
    EXPECT_EQ(Play(turn.lines), "");
    EXPECT_EQ(wheel->CurAge(), turn.age);
  }
  EXPECT_EQ(Play("tap Age_97\nwait 1\ntap key AgeGateOK\nwait 1"), "");
  EXPECT_FALSE(ZunaMainController::isPopupShowing());
  EXPECT_EQ(SavedRecord()->GetInt("GameAgeGateAgeKey"), 97);
  EXPECT_EQ(Count("SocialService.Init"), 1);
}

TEST_F(Progress, TheBackKeyKeepsOnlyAnAgeOfThirteenOrMore) {
  const auto service = ZunaGcGpgsService::Instance();
  service->ShowAgeGatePopup();
  Frames(20);
  EXPECT_EQ(Play("tap key AgeGateUp\nwait 1\nback\nwait 1"), "");
  EXPECT_FALSE(ZunaMainController::isPopupShowing());
  EXPECT_FALSE(service->AgeGateAgeSelected());
}

TEST_F(Progress, TheSettingsStay) {
  Open("GamePopups/SettingsModal");
  EXPECT_EQ(Play("tap Music\ntap Vibration\nwait 0.3"), "");
  const auto isOn = [](const char* name) { return Engine::FindObject(name)->Child("On")->IsActive(); };
  EXPECT_FALSE(isOn("Music"));
  Again();
  EXPECT_TRUE(Get<Quillo::SoundManager>()->IsLayerMuted(Quillo::SoundLayer::Music));
  Open("GamePopups/SettingsModal");
  EXPECT_FALSE(isOn("Music"));
  EXPECT_FALSE(isOn("Vibration"));
  EXPECT_TRUE(isOn("Sound"));
}

}  // namespace
