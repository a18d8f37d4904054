// From the boot scene to the opening scene: with the stand-in's kit, without any, and with a server that is slow.

#include "engine/device/Files.h"
#include "kernel/app/GameApplication.h"
#include "kernel/publishing/LocationResult.h"
#include "kernel/services/IBackButtonService.h"
#include "services/IAnalyticsService.h"
#include "services/PublishingSignals.h"
#include "services/analytics/AnalyticsService.h"
#include "tests/sync/ServedGame.h"
#include "ui/modals/ModalityManager.h"
#include "ui/modals/ModalsCanvas.h"

using namespace Quillo;

namespace {

class StartUp : public ServedGame {
 protected:
  // Each command tells of itself in the log: once, after the contexts are there and before the opening scene.
  static void ExpectTheCommandsInOrder() {
    const char* const steps[] = {"LoadBindingsCommand", "SetupNexaCommand: Execute", "InitCommand: Execute",
                                 "InitCommand: VELA Initialisation is done"};
    for (std::size_t i = 0; i < std::size(steps); ++i) {
      EXPECT_LT(PlaceOf(steps[i]), lines.size()) << steps[i];
      if (i > 0) {
        EXPECT_EQ(Count(steps[i]), 1) << steps[i];
        EXPECT_LT(PlaceOf(steps[i - 1]), PlaceOf(steps[i]));
      }
    }
    EXPECT_TRUE(Engine::FindObject("ZunaMainController"));
    EXPECT_EQ(Engine::FindComponents<ModalityManager>().size(), 1u);
    EXPECT_EQ(Engine::FindComponents<ModalsCanvas>().size(), 1u);
  }
  void Configure(const std::string& id, const std::string& text) {
    Engine::WriteFile(store.folder + "/resources/LocalFramework/Config/" + id + ".json", text);
    std::vector<std::string> folders = Engine::Resources::Folders();
    folders.insert(folders.begin(), store.folder + "/resources");
    Engine::Resources::SetFolders(folders);
  }
};

TEST_F(StartUp, RunsTheFourCommandsOnceWhateverStandsBehindTheServices) {
  enum class Behind { Kit, NoClasses, NullProviders };
  for (const Behind behind : {Behind::Kit, Behind::NoClasses, Behind::NullProviders}) {
    SCOPED_TRACE(static_cast<int>(behind));
    lines.clear();
    if (behind == Behind::NullProviders) TestStore::Execute(store.Live(), "DELETE FROM vela_config");
    TheStandIn().classes = behind != Behind::NoClasses;
    EXPECT_LT(Start(), 60);
    Frames(5);
    ExpectTheCommandsInOrder();
    EXPECT_EQ(Count("loading null provider"), behind == Behind::NullProviders ? 10 : 2);
    EXPECT_EQ(Count("Init Notification Service"), 1);
    EXPECT_EQ(Count("CoreDelegate:: OnNewQOPSession"), behind == Behind::Kit);
    EXPECT_EQ(Count("could not find class of native"), behind == Behind::NoClasses);
    // Bound with the game's context, so both contexts were there before the first command.
    EXPECT_TRUE(Get<IAnalyticsService>().As<AnalyticsService>());
    EXPECT_EQ(GameApplication::Instance()->GetBackButtonService(), Get<IBackButtonService>());

    // Whoever waits for an advertisement between two scenes goes on when there is none.
    int done = 0;
    Get<InterstitialDoneSignal>()->Add(&world->GetScenes(), [&](const LocationResult&) { ++done; });
    Dispatch<RequestInterstitialSignal>(ApplicationLocation::SceneTransitions);
    EXPECT_EQ(done, 1);
    Restart();
  }
}

TEST_F(StartUp, WaitsForASlowServerAndGoesOnWithoutIt) {
  LeadToServer();
  Configure("connection", R"({"server": "http://stand-in/", "syncType": "OnDemand", "syncLoopLength": 2.5})");
  server.Switch("players/login", {.mishap = Server::Mishap::Held});
  const float seconds = StartServed();
  EXPECT_GE(seconds, 3);
  EXPECT_LT(seconds, 5);
  Frames(5);
  ExpectTheCommandsInOrder();
  EXPECT_EQ(Count("ModelSync - Timing out..."), 1);
}

}  // namespace
