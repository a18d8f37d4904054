// The debug panel in front of the stand-in server: its suites, other players, time skips and the mail.

#include "data/models/SocialStateModel.h"
#include "debug/DebugPanel.h"
#include "debug/TestSuiteView.h"
#include "kernel/util/ColorUtils.h"
#include "services/PlayerInfoService.h"
#include "services/live/EnergySystemService.h"
#include "services/live/RewardService.h"
#include "services/standin/StandIn.h"
#include "services/standin/StandInScreen.h"
#include "tests/sync/ServedGame.h"

using namespace Quillo;
using Engine::Include;

namespace {

std::string mail;

struct LiveSuites : ServedGame {
  LiveSuites() {
    LeadToServer();
    StartServed();
    Play(6);
    panel = Engine::FindComponent<DebugPanel>(Include::Inactive);
    panel->Object().SetActive(true);
  }

  // Presses every row and tells its colour and what it says.
  std::string Run(void (DebugPanel::*open)()) {
    ((*panel).*open)();
    const auto view = Engine::FindComponent<TestSuiteView>();
    std::string seen;
    for (const auto& row : view->GetAllBelow<TestCaseView>()) {
      row->ActButton->onClick.Raise();
      Play(1);
      while (StandInScreen::Get().IsOpen()) Step();
      Play(0.1f);
      seen += row->ActButton->GetBelow<Engine::Text>()->GetText() + "=" +
              ColorExtensions::ToHex(row->resultImage->GetColor()) + " " + row->details->GetText() + "\n";
    }
    view->Object().Destroy();
    Frame();
    return seen;
  }

  Engine::Ref<DebugPanel> panel;
};

TEST_F(LiveSuites, EveryRowShowsItsResult) {
  EXPECT_EQ(Run(&DebugPanel::OnTestEnergy), "Consume Energy=00FF00 Success!\nCharge Energy=00FF00 Success!\n");
  EXPECT_EQ(Run(&DebugPanel::OnTestTeams), "Get Country=00FF00 Country name:France\nGet Teams by name=00FF00 \n");

  std::string events = Run(&DebugPanel::OnTestEvents);
  EXPECT_TRUE(events.starts_with("Register to Event=FF00FF Cannot register to an event without")) << events;
  EXPECT_EQ(std::ranges::count(events, '\n'), 4);
  Get<SocialStateModel>()->SetPlayerName("Ada");
  events = Run(&DebugPanel::OnTestEvents);
  EXPECT_TRUE(events.starts_with("Set Player Name=00FF00 Set player name: TestUser")) << events;
  for (const char* row : {"Register to Event=00FF00 [EventSharedData: Id=spring_gala",
                          "Get top leaderboard=00FF00 Got Top leaderboard:\nPlayer Rank::1\nLeaderboard data::[[",
                          "Get neighbors leaderboard=00FF00 Got Neighbors", "Update Event Score=00FF00 "})
    EXPECT_NE(events.find(row), events.npos) << row << events;

  TheStandIn().interstitials = TheStandIn().moreApps = true;
  TheStandIn().viewer.value = Viewer::watches;
  TellWhatIsReady();
  Play(1);
  for (const auto open : {&DebugPanel::OnTestPublishing, &DebugPanel::OnTestSocial, &DebugPanel::OnTestStore}) {
    const std::string rows = Run(open);
    EXPECT_EQ(rows.find("=808080"), rows.npos) << "a row without a result: " << rows;
  }
}

TEST_F(LiveSuites, TimeSkipsBringEnergyAndRewards) {
  const auto energy = Get<EnergySystemService>();
  const auto rewards = Get<RewardService>();
  const auto gift = [&] { return rewards->CollectReward("gifts").size(); };
  EnergySystemService::FirstTimeRun();
  energy->ConsumeEnergy(5);
  EXPECT_EQ(gift(), 1u);
  EXPECT_EQ(gift(), 0u);
  for (int i = 0; i < 11; ++i) panel->OnSkipTime("Minute");
  energy->TimeLeftUntilNextCharge();
  EXPECT_EQ(energy->EnergyAmount(), 2);
  for (int i = 0; i < 4; ++i) panel->OnSkipTime("Hour");
  energy->TimeLeftUntilNextCharge();
  EXPECT_EQ(energy->EnergyAmount(), 5);
  EXPECT_EQ(gift(), 1u);
}

TEST_F(LiveSuites, AnotherPlayerGoesOn) {
  const auto player = [this] { return Get<PlayerInfoService>()->PlayerId(); };
  const std::string first = player();
  Get<SocialStateModel>()->SetPlayerName("Ada");
  Play(6);
  panel->OnSubmitNewPlayerId("../1");
  panel->OnSubmitNewPlayerId("");
  Play(6);
  EXPECT_EQ(player(), first);
  panel->OnSubmitNewPlayerId("0");  // a new one
  Play(12);
  EXPECT_NE(player(), first);
  EXPECT_EQ(Get<SocialStateModel>()->GetPlayerName(), "");
  panel->OnSubmitNewPlayerId(first);
  Play(12);
  EXPECT_EQ(player(), first);
  EXPECT_EQ(Get<SocialStateModel>()->GetPlayerName(), "Ada");
}

TEST_F(LiveSuites, TheLogGoesByMail) {
  Engine::TheDevice().openAddress = [](const std::string& address) { mail = address; };
  panel->OnTestLogging();
  Engine::Log("a & b + c");
  panel->ReportLog();
  EXPECT_TRUE(
      mail.starts_with("mailto:support@velvet-line.example?subject=Velvet%20Line%20-%20Device%20log&body=Please"))
      << mail;
  EXPECT_NE(mail.find("a%20%26%20b%20%2B%20c%0A"), mail.npos) << mail;
  EXPECT_EQ(mail.find('+'), mail.npos);
}

}  // namespace
