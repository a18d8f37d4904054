// The contexts as a started game has them.

#include <filesystem>

#include "Rooms.h"
#include "engine/device/Device.h"
#include "engine/world/Scenes.h"
#include "kernel/app/GameApplication.h"
#include "kernel/app/IApplicationEvents.h"
#include "kernel/app/IModuleContainer.h"
#include "kernel/app/IService.h"
#include "kernel/signals/LifecycleSignals.h"
#include "kernel/signals/SyncSignals.h"
#include "kernel/util/QOPreferences.h"
#include "kernel/wiring/GameRoot.h"
#include "kernel/wiring/IInjector.h"
#include "kernel/wiring/MainContext.h"
#include "kernel/wiring/WiringRoot.h"
#include "services/ads/IPopupHandle.h"
#include "start/GameInitializer.h"
#include "sync/ConnectionHandler.h"
#include "sync/ModelSyncService.h"
#include "tests/kernel/Play.h"
#include "ui/modals/IModalsCanvas.h"

using namespace Quillo;

namespace {

// Boots a game through GameInitializer and compares its main context with its game context: some
// signals and services must be one object in both, while others must differ. The fixture does the
// whole start in its constructor, so a test begins with a running game whose data lies in a folder
// of its own. The first test compares instances, adds a binding to the main context and sends a
// pause through the world. The second repeats the start signals and expects the launch count and
// the loading report to stay at one.
class WiringTest : public Play {
 protected:
  WiringTest() {
    StartRooms();
    Engine::Scenes::SetFolders({"tests/content/scenes"});
    // The folder is emptied before the device uses it and before the game boots; data of an
    // earlier run could otherwise raise the launch count, which is expected to be 1.
    std::filesystem::remove_all(folder);
    Engine::TheDevice().KeepEverythingIn(folder);
    const auto boot = Engine::GameObject::Create("Boot");
    // Inactive while the initializer is added, so that openingScene has its value before the
    // activation sets the start going.
    boot->SetActive(false);
    boot->Add<GameInitializer>()->openingScene = "Title";
    boot->SetActive(true);
    Frames(30);
  }
  ~WiringTest() override {
    Engine::Scenes::SetFolders({"content/scenes"});
    // Folders and device are global, so both are put back for the tests that follow in this
    // process.
    Engine::TheDevice() = Engine::Device();
  }
  // Declared below the constructor but initialized before its body runs, so the body may use it.
  const std::string folder = testing::TempDir() + "velvet-wiring";
};

struct IPlace {
  virtual ~IPlace() = default;
};
struct Town : Engine::Shared, IPlace {};

TEST_F(WiringTest, BothContextsShareWhatBelongsToTheApplication) {
  const auto wiring = GameApplication::Instance()->GetModuleContainer()->Get<WiringRoot>();
  // Stops the test here if there is no root, because the next lines dereference it.
  ASSERT_TRUE(wiring && GameApplication::Instance()->WiringServicesInitDone());
  const Engine::Ref<Engine::Context> main = wiring->GetContext();
  const Engine::Ref<Engine::Context> game = wiring->GetGameRoot()->GetContext();
  EXPECT_EQ(main->GetInstance<SyncStatesSignal>(), game->GetInstance<SyncStatesSignal>());
  EXPECT_EQ(main->GetInstance<FirstSceneLoadedSignal>(), game->GetInstance<FirstSceneLoadedSignal>());
  EXPECT_NE(main->GetInstance<StartSignal>(), game->GetInstance<StartSignal>());

  // The cast turns the interface back into its class, so that the comparison shows one object
  // behind both names.
  EXPECT_EQ(game->GetInstance<ISyncService>().As<ModelSyncService>(), main->GetInstance<ModelSyncService>());
  EXPECT_NE(game->GetInstance<ConnectionHandler>(), main->GetInstance<ConnectionHandler>());
  // Two requests to the same context give two objects: a handle is not shared.
  EXPECT_NE(main->GetInstance<IPopupHandle>(), main->GetInstance<IPopupHandle>());
  EXPECT_FALSE(game->Binds<IPopupHandle>());

  // Bound in the main context after both are up, yet the game context must resolve it, and by
  // interface or by class it must give the same Town.
  main.As<MainContext>()->Wire<IPlace, Town>();
  EXPECT_EQ(game->GetInstance<IPlace>().As<Town>(), game->GetInstance<Town>());
  EXPECT_TRUE(game->GetInstance<IInjector>()->Make<Town>());

  const Engine::GameObject& application = GameApplication::Instance()->ApplicationObject();
  EXPECT_EQ(application.GetAllBelow<IService>().size(), 4u);  // popups, dialogs, scenes, back key
  EXPECT_EQ(application.GetAllBelow<IModalsCanvas>().size(), 1u);

  int paused = 0;
  game->GetInstance<GamePausedSignal>()->Add(wiring.Get(), [&] { ++paused; });
  float away = 0;
  GameApplication::Instance()->ApplicationEvents()->Resumed.Add(wiring.Get(), [&](float length) { away = length; });
  world->Pause(true);
  // The clock has to move between the two Pause calls: Resumed is told these 90 seconds.
  seconds += 90;
  world->Pause(false);
  EXPECT_EQ(paused, 1);
  EXPECT_FLOAT_EQ(away, 90);
}

TEST_F(WiringTest, TheStartIsCountedAndReportedOnce) {
  const auto wiring = GameApplication::Instance()->GetModuleContainer()->Get<WiringRoot>();
  EXPECT_EQ(QOPreferences::GetValue("TimesLaunched", 0), 1);
  EXPECT_EQ(Count("FirstSceneLoadedCommand -> ReportLoadingTime - "), 1);
  // A further scene and a second start signal must both leave the counts as they were.
  wiring->GetContext()->GetInstance<FirstSceneLoadedSignal>()->Dispatch("another");
  wiring->GetMainContext()->SendStartSignal();
  Frames(3);
  EXPECT_EQ(QOPreferences::GetValue("TimesLaunched", 0), 1);
  EXPECT_EQ(Count("FirstSceneLoadedCommand -> ReportLoadingTime - "), 1);
}

}  // namespace
