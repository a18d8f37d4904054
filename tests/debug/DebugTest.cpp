// The debug panel over a running game, as a debug build has it.

#include "data/server/ServerTime.h"
#include "debug/DebugLoadingView.h"
#include "debug/DebugPanel.h"
#include "debug/LatencyData.h"
#include "debug/TestSuiteView.h"
#include "engine/canvas/InputField.h"
#include "engine/device/Console.h"
#include "game/profile/CharacterProfileData.h"
#include "kernel/util/ColorUtils.h"
#include "services/standin/StandIn.h"
#include "services/standin/StandInScreen.h"
#include "sync/NetworkCheck.h"
#include "tests/framework/PlayedGame.h"

using namespace Quillo;
using Engine::Include;

namespace {

struct Debug : PlayedGame {
  Debug() : PlayedGame("Purse") {}

  std::string Log() { return Engine::FindObject("Log")->GetBelow<Engine::Text>(Include::Inactive)->GetText(); }

  // Runs every row and tells its colour and what it says.
  std::string Run(const std::string& suite) {
    EXPECT_EQ(Play("tap " + suite), "");
    std::string seen;
    const auto view = Engine::FindComponent<TestSuiteView>();
    for (const auto& row : view->GetAllBelow<TestCaseView>()) {
      row->ActButton->onClick.Raise();
      for (int frame = 0; frame < 3 || (StandInScreen::Get().IsOpen() && frame < 60 * 30); ++frame) Frames(1);
      Frames(3);
      seen += row->ActButton->GetBelow<Engine::Text>()->GetText() + "=" +
              ColorExtensions::ToHex(row->resultImage->GetColor()) + " " + row->details->GetText() + "\n";
    }
    EXPECT_EQ(Play("tap Close\n wait 0.1\n expect no object DebugTestSuite"), "");
    return seen;
  }
};

TEST_F(Debug, PanelMovesTimeHidesTheNetworkAndReadsTheLog) {
  const auto time = Get<ServerTime>();
  const auto before = time->GetLocalTime();
  EXPECT_EQ(Play("tap ToggleOnClick\n tap OnSkipTimeHour\n tap OnSkipTimeHour\n tap OnSkipTimeMinute"), "");
  EXPECT_EQ(static_cast<int>((time->GetLocalTime() - before).TotalMinutes()), 121);
  EXPECT_EQ(Play("tap ToggleFakeNoConnection"), "");
  EXPECT_TRUE(Get<NetworkCheck>()->IsFakingNoConnection());

  EXPECT_EQ(Play("tap OnTestLogging\n tap OnTestLogging\n tap OnTestLogging"), "");
  Engine::Log("a <line> {0}");
  Frames(1);
  EXPECT_EQ(Log(), "a <line> {0}\n") << "once, however often the log was opened";
  const std::string first = "first" + std::string(14'990, '.');
  EXPECT_EQ(Play("tap ClearLog"), "");
  Engine::Log(first);
  Engine::Log("second");
  Engine::Log("third");
  Frames(1);
  EXPECT_EQ(Log(), first.substr(0, 14'000) + "third\n") << "the oldest text stays";
}

TEST_F(Debug, EveryRowOfTheSuitesShowsItsResult) {
  EXPECT_EQ(Play("tap ToggleOnClick"), "");
  EXPECT_EQ(Run("OnTestRequests"), "=00FF00 Success!\n=FF0000 Failed\n");
  EXPECT_EQ(Run("OnTestStore").substr(0, 32), "Any Item Available To Buy=FFEB04");
  const std::string social = Run("OnTestSocial");
  EXPECT_EQ(std::ranges::count(social, '\n'), 3);
  EXPECT_NE(social.find("=FF00FF No network connection"), std::string::npos) << social;

  TheStandIn().viewer.value = Viewer::watches;

  // Nothing to show first, then an interstitial.
  std::string publishing = Run("OnTestPublishing");
  EXPECT_EQ(std::ranges::count(publishing, '\n'), 6);
  EXPECT_NE(publishing.find("Show Interstitial=FF00FF Scene Transitions location is not ready"), std::string::npos);
  TheStandIn().interstitials = true;
  TellWhatIsReady();
  publishing = Run("OnTestPublishing");
  EXPECT_NE(publishing.find("Show Interstitial=00FF00 Successfully shown"), std::string::npos) << publishing;
  EXPECT_NE(publishing.find("Show Rewarded Ads=00FF00 Successfully shown"), std::string::npos) << publishing;
}

TEST_F(Debug, KeysReachTheGameOnlyWhileNoFieldHasThem) {
  const int gold = Game::CharacterProfileData::Instance().GoldNum();
  Engine::ThePointers().Type("a");
  Frames(2);
  EXPECT_EQ(Game::CharacterProfileData::Instance().GoldNum(), gold + 100);
  EXPECT_EQ(Play("tap ToggleLogPanel\n tap UpdateFilter"), "");
  Engine::ThePointers().Type("a");
  Frames(2);
  EXPECT_EQ(Game::CharacterProfileData::Instance().GoldNum(), gold + 100);
  EXPECT_EQ(The<Engine::InputField>("UpdateFilter")->GetText(), "a");
}

TEST_F(Debug, StepsComeInPagesThatCanBeFiltered) {
  const auto view = DebugLoadingView::Instance();
  ASSERT_TRUE(view);
  EXPECT_EQ(Play("tap ToggleLogPanel"), "");
  const auto page = [&] { return The<Engine::Text>("Page")->GetText(); };
  for (int i = 0; i < 101; ++i) DebugLoadingView::SetText("line");
  DebugLoadingView::SetWarning("slow");
  DebugLoadingView::Quillo_Logger_MessageLogged("X:Error: bad", "S", Engine::LogKind::Error);
  EXPECT_EQ(page(), "2/2");
  EXPECT_NE(view->CurrentDebugData().find("<color=#FFEB04>slow</color>"), std::string::npos);
  EXPECT_NE(view->CurrentDebugData().find("<color=#FF0000>:Error: bad: S</color>"), std::string::npos);
  view->PageLeft();
  EXPECT_EQ(page(), "1/2");
  EXPECT_EQ(view->CurrentDebugData().find("slow"), std::string::npos);
  view->PageRight();
  EXPECT_NE(view->CurrentDebugData().find("slow"), std::string::npos);
  view->UpdateFilter("ERR");
  const std::string shown = The<Engine::Text>("Lines")->GetText();
  EXPECT_EQ(std::ranges::count(shown, '\n'), 1) << shown;
  view->UpdateFilter("");

  // The game writes there, too.
  world->GetScenes().Load("Purse");
  Frames(2);
  Engine::LogError("no hat");
  EXPECT_LT(view->CurrentDebugData().find(":scene Purse\n"), view->CurrentDebugData().find(">no hat<"));

  for (int i = 0; i < 101 * 8; ++i) DebugLoadingView::SetText("line");
  EXPECT_EQ(page(), "8/8");
}

TEST_F(Debug, LatencyLeavesOutWhatIsFarOffTheOthers) {
  LatencyData latency;
  for (int sample = 0; sample < 10; ++sample) {
    EXPECT_FALSE(latency.IsFinished());
    latency.StartSample();
    Frames(sample == 4 ? 2 : 1);
    latency.EndSample();
  }
  EXPECT_TRUE(latency.IsFinished());
  EXPECT_NEAR(latency.CalcLatency(), 1.0 / 60, 1e-4);
}

using AnyBuild = StartedGame;

TEST_F(AnyBuild, HasThePanelOnTheDevelopmentServerAlone) {
  Engine::TheDevice().debugBuild = false;
  for (const char* address : {"http://development.invalid/", "http://game.invalid/"}) {
    Engine::WriteFile(
        store.folder + "/LocalFramework/Config/connection.json",
        std::string(R"({"syncType":"Off","serverDev":"http://development.invalid/","server":")") + address + "\"}");
    Engine::Resources::SetFolders({store.folder, "tests/content/started/resources", "content/resources"});
    Start();
    EXPECT_EQ(Engine::FindObject("DebugCanvas") != nullptr,
              std::string(address).find("development") != std::string::npos)
        << address;
    Restart();
  }
}

}  // namespace
