// Advertisements and rewarded videos, from the game's request to what the player gets.

#include "data/models/CurrencyStateModel.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/PointerInput.h"
#include "engine/values/Format.h"
#include "framework/data/ZunaGlobalData.h"
#include "kernel/publishing/LocationResult.h"
#include "services/ILocationManager.h"
#include "services/PublishingSignals.h"
#include "services/ads/IPopupHandle.h"
#include "services/standin/StandInScreen.h"
#include "tests/services/StartedGame.h"

using namespace Quillo;

namespace {

class Ads : public StartedGame {
 protected:
  void SetUp() override {
    Start();
    Frames(5);
    Get<RewardedAdResultSignal>()->Add(world_, [this](bool watched, const GameElementData& reward) {
      told += Engine::Format("{0} {1}\n", reward.key, watched);
    });
    Get<InterstitialShownSignal>()->Add(world_, [this](const LocationResult& result) {
      told += Engine::Format("{0} shown {1}\n", result.location.Name(), result.success);
    });
    Get<InterstitialDoneSignal>()->Add(
        world_, [this](const LocationResult& result) { told += Engine::Format("{0} done\n", result.location.Name()); });
  }
  void Ask(const char* currency, int value) {
    Dispatch<RequestRewardedAdsSignal>(GameElementData::CreateCurrency(currency, value));
  }
  // Hands the text out and leaves it empty, so that the next comparison covers just what was told
  // since.
  std::string Told() { return std::exchange(told, {}); }

  Engine::Shared* world_ = &world->GetScenes();
  std::string told;
};

TEST_F(Ads, AVideoPaysOnlyWhenItWasWatched) {
  const auto currencies = Get<CurrencyStateModel>();
  // Apart from the first row, one thing goes wrong in each, and any one of them is enough for an
  // answer of False and an unchanged amount.
  const struct {
    const char* name;
    Viewer viewer;
    bool ready, accepts, watched;
  } cases[] = {
      {"watched", Viewer::watches, true, true, true},
      {"left early", Viewer::leaves, true, true, false},
      {"refused", Viewer::watches, true, false, false},
      {"not ready", Viewer::watches, false, true, false},
  };
  for (const auto& test : cases) {
    SCOPED_TRACE(test.name);
    // Read again for each case, because the watched one has already added its 50.
    const int before = currencies->GetCurrencyAmount("soft");
    TheStandIn().viewer.value = test.viewer;
    TheStandIn().videos = test.ready;
    TheStandIn().accepts = test.accepts;
    Ask("soft", 50);
    Frames(6 * 30);
    EXPECT_EQ(Told(), test.watched ? "soft True\n" : "soft False\n");
    EXPECT_EQ(currencies->GetCurrencyAmount("soft"), before + (test.watched ? 50 : 0));
    Frames(2 * 30);  // the next one loads
  }
}

TEST_F(Ads, ASecondRequestFailsAloneWhileAVideoPlays) {
  TheStandIn().viewer.value = Viewer::watches;
  Ask("soft", 50);
  Frames(10);
  // Ten frames in, the first video still plays. The refusal must come within the dispatch itself,
  // as no frame runs before it is compared, and the first request must still get its own result
  // later.
  Ask("hard", 1);
  EXPECT_EQ(Told(), "hard False\n");
  Frames(6 * 30);
  EXPECT_EQ(Told(), "soft True\n");
}

TEST_F(Ads, AnInterstitialHasOneResultAndOneClose) {
  const struct {
    const char* name;
    bool ready, accepts;
  } cases[] = {{"shown", true, true}, {"refused", true, false}, {"not ready", false, true}};
  for (const auto& test : cases) {
    SCOPED_TRACE(test.name);
    TheStandIn().viewer.value = Viewer::leaves;
    TheStandIn().interstitials = test.ready;
    TheStandIn().accepts = test.accepts;
    Dispatch<RequestInterstitialSignal>(ApplicationLocation("retry"));
    const bool shown = test.ready && test.accepts;
    // Reads told without emptying it, so that the comparison below sees the whole sequence. When
    // nothing can be shown, both lines come at once, so a game that waits for the end can go on.
    // When it is shown, the end comes later.
    EXPECT_EQ(told, shown ? "retry shown True\n" : "retry shown False\nretry done\n");
    Frames(90);
    // Nothing may be added after a failure: a second "done" within these 90 frames would show
    // here.
    EXPECT_EQ(Told(), shown ? "retry shown True\nretry done\n" : "retry shown False\nretry done\n");
  }
}

TEST_F(Ads, APopupWaitsForItsLocationInRealTime) {
  TheStandIn().viewer.value = Viewer::leaves;
  // Game time stands still, so a wait counted in game time would never run out.
  world->SetTimeScale(0);
  for (const bool loads : {true, false}) {
    const auto popup = Get<ILocationManager>()->Get(ApplicationLocation::MoreApps);
    popup->Closed()->Add(world_, [this](const LocationResult&) { told += "closed\n"; });
    // Waits at most 5 seconds for the location. In the second round, 60 and 30 frames make 3
    // seconds, so nothing is told yet; 150 more make 8, and the failure has come, followed by the
    // close.
    popup->Open([this](const LocationResult& result) { told += result.success ? "shown\n" : "failed\n"; }, 5);
    Frames(60);
    EXPECT_EQ(Told(), "");
    TheStandIn().moreApps = loads;
    TellWhatIsReady();
    Frames(30);
    EXPECT_EQ(Told(), loads ? "shown\nclosed\n" : "");
    Frames(5 * 30);
    EXPECT_EQ(Told(), loads ? "" : "failed\nclosed\n");
    // The next round has to begin with nothing ready again.
    TheStandIn().moreApps = false;
  }
}

// Not in the very first session: the player has not even seen the game.
TEST_F(Ads, TheSessionStartIsShownFromTheSecondLaunchOn) {
  for (const bool first : {true, false}) {
    Brisel::ZunaGlobalData::m_GamePlayIsStarted = true;
    TheStandIn().crossPromotion = true;
    int banners = 0;
    Get<RequestBannersSignal>()->Add(&world->GetScenes(), [&] { ++banners; });
    Dispatch<NexaSessionStartSignal>();
    Frames(2);
    // In the first round the page stays closed and no banners are asked for. After Restart and
    // Start the same signal opens it, and leaving it leads to one request for banners.
    EXPECT_EQ(StandInScreen::Get().IsOpen(), !first);
    StandInScreen::Get().Leave();
    Frames(2);
    EXPECT_EQ(banners, first ? 0 : 1);
    Restart();
    Start();
  }
}

// A tap on the page's button closes it; the interface below hears nothing. Before the film is over only the small cross
// does, so that nobody taps her reward away.
TEST_F(Ads, AFingerClosesTheVideo) {
  const Engine::Vector2 middle = Engine::ScreenSize() / 2;
  // Offsets from the middle of the screen in a layout 768 high, scaled to the real height when
  // pressed: on a screen 1536 high, the button lies 460 below the middle.
  const Engine::Vector2 above = {0, 300}, button = {0, -230}, cross = {360, 240};
  const struct {
    int seconds;
    std::vector<Engine::Vector2> taps;  // the last one closes it
    std::string told;
  } visits[] = {{6, {above, button}, "soft True\n"}, {2, {above, button, cross}, "soft False\n"}};
  for (const auto& visit : visits) {
    Ask("soft", 50);
    Frames(visit.seconds * 30);
    EXPECT_EQ(Told(), "");
    for (const Engine::Vector2 tap : visit.taps) {
      // Asked before every tap, which proves that the taps before it did not close the page.
      EXPECT_TRUE(StandInScreen::Get().IsOpen());
      Engine::ThePointers().Press(1, middle + tap * (Engine::ScreenSize().y / 768));
      Frames(1);
      Engine::ThePointers().Release(1, middle);
      Frames(3);
    }
    EXPECT_FALSE(StandInScreen::Get().IsOpen());
    EXPECT_EQ(Told(), visit.told);
    Frames(60);  // until the next one is there
  }
}

}  // namespace
