// From scene to scene: the old one finishes what it does, a fade covers the change, the new one starts when it is
// ready.

#include "engine/values/Json.h"
#include "engine/world/Scenes.h"
#include "kernel/app/IModuleContainer.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/tasks/ITask.h"
#include "tests/ui/UiWorld.h"
#include "ui/scenes/AdditiveSceneLoaderTask.h"
#include "ui/scenes/SceneController.h"
#include "ui/scenes/SceneEntry.h"
#include "ui/scenes/SceneExit.h"
#include "ui/scenes/SceneLoader.h"
#include "ui/scenes/SceneManager.h"
#include "ui/scenes/SceneTransition.h"

namespace Quillo {
namespace {

using Engine::GameObject;
using Engine::Make;
using Engine::Ref;
using Expected = std::vector<std::string>;

// Changes scenes with the test content and reads the order of events from the shared log. SetUp
// loads Street directly through the engine, connects the manager's events to the log and empties
// it, so each test starts in a running scene. SlowEntry and SlowExit take a while and then set
// _done, which shows whether a scene waits for its entries before it starts and for its exits
// before it goes. The later tests load through a light scene's loader and through a bare loading
// task.
struct SlowEntry : SceneEntry {
  // The count goes 1, 2, 3, and the entry is done at the third frame.
  void EachFrame() override { _done = ++frames == 3; }
  int frames = 0;
};
struct SlowExit : SceneExit {
  void OnActivate() override {
    lines.push_back("leaving");
    StartRoutine(Leave());
  }
  Engine::Routine Leave() {
    // Long enough for the cover to close first: "left" is expected after "covered Street".
    co_await Engine::Seconds(0.3f);
    lines.push_back("left");
    _done = true;
  }
};

struct SceneChangeTest : UiWorld {
  // The component types and the scene folder must be known before SetUp loads Street, which relies
  // on both.
  SceneChangeTest() {
    Engine::AllTypes().Add<SlowEntry>("Test.SlowEntry");
    Engine::AllTypes().Add<SlowExit>("Test.SlowExit");
    Engine::Scenes::SetFolders({"tests/content/scenes"});
  }
  void SetUp() override {
    UiWorld::SetUp();
    // Without this the application would go with the old scene, and with it the manager and the
    // listeners added below.
    application->KeepAcrossScenes();
    scenes = application->Get<SceneManager>();
    const auto tell = [this](Engine::Event<std::string>& event, const char* what) {
      event.Add(&*application, [what](const std::string& scene) { lines.push_back(std::string(what) + " " + scene); });
    };
    tell(scenes->SceneRequested, "asked for");
    tell(scenes->TransitionOutStarted, "covering");
    tell(scenes->TransitionOutEnded, "covered");
    tell(scenes->TransitionInStarted, "uncovering");
    tell(scenes->TransitionInEnded, "uncovered");
    tell(scenes->SceneLoaded, "loaded");
    Engine::TheWorld().GetScenes().Load("Street");
    Frames(2);
    // Drops what loading Street logged, so that the tests see only their own changes.
    lines.clear();
  }
  static std::string Current() { return SceneController::Current()->SceneName(); }

  Ref<SceneManager> scenes;
};

TEST_F(SceneChangeTest, AFadeCoversTheChange) {
  scenes->defaultSceneTransition = Engine::LoadResource<GameObject>("FadeScreen");
  // Unloads what nobody refers to, so the fade works later only if the manager's own reference
  // keeps the template.
  Engine::Resources::UnloadUnused();
  EXPECT_EQ(Current(), "Street");
  scenes->SwitchScene("Shop");
  // The second request is logged as asked for but starts no second departure: "leaving" appears
  // once.
  scenes->SwitchScene("Shop");  // an impatient finger
  Frames(40);
  std::erase_if(lines, [](const std::string& line) { return line.find(':') != std::string::npos; });  // the log's
  // The exit runs while the screen is being covered, and uncovering waits for both: "left" comes
  // after "covered Street" and before "uncovering Shop".
  EXPECT_EQ(Taken(), (Expected{"asked for Shop", "leaving", "covering Street", "asked for Shop", "covered Street",
                               "left", "uncovering Shop", "loaded Shop", "loaded Shop", "uncovered Shop"}));
  EXPECT_EQ(Current(), "Shop");
  EXPECT_FALSE(Engine::FindObject("FadeScreen"));
  EXPECT_FALSE(Engine::FindObject("House"));
  EXPECT_EQ(scenes->PendingLoad(), "");
}

TEST_F(SceneChangeTest, ASceneStartsWhenItsEntriesAreDone) {
  const Ref<SceneController> street = Engine::FindComponent<SceneController>();
  street->SceneStarted.Add(&*application, [] { lines.push_back("started"); });
  EXPECT_FALSE(street->GetResource<GameObject>("popups/A"));
  Frames(6);
  // Exactly one "started", although the scene has run for several frames by now.
  EXPECT_EQ(Taken(), Expected{"started"});
  Engine::TheWorld().GetScenes().Load("Shop");
  Frames(4);
  const Ref<SceneController> shop = Engine::FindComponent<SceneController>();
  EXPECT_TRUE(shop->ReadyToRun());
  EXPECT_TRUE(shop->GetResource<GameObject>("popups/A")) << "from the preloader";
  EXPECT_FALSE(shop->GetResource<GameObject>("popups/B"));
  shop->Object().Destroy();
  Frame();
  EXPECT_EQ(Current(), "<Unknown>") << "the application stands in";
}

TEST_F(SceneChangeTest, ALightSceneStandsInWhileAnotherLoads) {
  scenes->SwitchScene("Door");
  Frames(15);
  const auto sign = Engine::FindObject("Sign");
  // FindObject passes over hidden objects, so an empty result is what hiding looks like here.
  EXPECT_FALSE(sign) << "it is hidden";
  Frames(30);
  EXPECT_EQ(Engine::TheWorld().GetScenes().Active(), "Shop");
}

TEST_F(SceneChangeTest, ALightSceneThatLeadsNowhereShowsItselfAgain) {
  // Opens the log at three places, for the logger, the manager's threshold and the engine's least
  // kind, because the messages checked at the end are part of what is tested.
  CoreLogger::Enabled = true;
  CoreLogger::SetThreshold("SceneManager", CoreLogger::Severity::Debug);
  Engine::SetLeastLogKind(Engine::LogKind::Information);
  const Ref<SceneLoader> door = GameObject::Create("door")->Add<SceneLoader>();
  // Filled in before the first frame, so that the loader has its target and the objects to hide
  // when it starts.
  Engine::FromJson(R"({"realScene": "Nowhere", "deactivateByName": ["House"]})", *door);
  // Fetched while it is still visible; once hidden, it could not be found by name.
  const Ref<GameObject> house = Engine::FindObject("House");
  Frame();
  EXPECT_FALSE(house->IsActive());
  Frames(30);
  EXPECT_TRUE(house->IsActive());
  // Progress reaches 1 after a failed load as well, so a display that waits for the end does not
  // hang.
  EXPECT_EQ(door->Progress(), 1);
  const auto tells = [](const char* what) {
    // Looks for a part of a line, since log entries carry more than the message.
    return std::ranges::any_of(lines, [&](const std::string& line) { return line.find(what) != line.npos; });
  };
  EXPECT_TRUE(tells("failed to load scene Nowhere!"));
  EXPECT_TRUE(tells("starting additive loader"));
  EXPECT_FALSE(tells("done proxy-loading"));
}

TEST_F(SceneChangeTest, ACancelledLoadDoesNotStandInTheWayOfTheNext) {
  struct {
    bool cancel;
    TaskEnding ending;
    // The load is additive, so Street's controller remains and Shop adds a second one. After the
    // cancelled load there is still only Street's.
    int managers;
  } const loads[] = {{true, TaskEnding::Cancelled, 1}, {false, TaskEnding::Done, 2}};
  // The cancelled load goes first: the next one succeeds only if nothing of it is left pending,
  // and it needs House visible again to find it.
  for (const auto& each : loads) {
    const auto load =
        Engine::Make<AdditiveSceneLoaderTask>(scenes, "Shop", 0.9f, Engine::LoadResource<GameObject>("FadeScreen"),
                                              AdditiveSceneLoaderTask::Objects{Engine::FindObject("House")}, 0.1f);
    load->Start();
    // Cancelled right after the start, before any frame has passed.
    if (each.cancel) load->Cancel();
    Frames(30);
    EXPECT_TRUE(IsDone(load->State()));
    EXPECT_EQ(load->Ending(), each.ending);
    EXPECT_EQ(Engine::FindComponents<SceneController>().size(), each.managers);
    // House is in sight again after a cancelled load and stays hidden after a finished one.
    EXPECT_EQ(bool(Engine::FindObject("House")), each.cancel);
    EXPECT_EQ(scenes->PendingLoad(), "");
  }
}

}  // namespace
}  // namespace Quillo
