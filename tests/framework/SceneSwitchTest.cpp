// The player goes from scene to scene, with taps through the real pointer events. Whatever happens on the way, each
// scene is built, played and taken down once, and nobody can touch anything in between.

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

#include "Rooms.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/play/Options.h"
#include "engine/play/Program.h"
#include "engine/values/Types.h"
#include "engine/world/Resources.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"
#include "framework/ZunaMainController.h"
#include "framework/ads/ZunaAdsControl.h"
#include "framework/data/ZunaGlobalRecordModel.h"
#include "framework/modules/ZunaRoot.h"
#include "framework/scenes/SceneSignals.h"
#include "framework/scenes/ZunaGenericSceneBase.h"
#include "kernel/publishing/LocationResult.h"
#include "services/ILocationManager.h"
#include "services/NullLocations.h"
#include "services/PublishingSignals.h"
#include "services/standin/StandIn.h"
#include "tests/engine/Lines.h"

using namespace Brisel;
using Engine::Ref;
using Quillo::ApplicationLocation;

namespace {

// Runs the whole program on a played script and writes down the hooks that its scenes go through,
// each with whether touch was open at that moment. Stage reports its hooks through Tell, which
// appends to told, and a test compares told with the list from Visits. A test steps in from inside
// through whenPlayed, which Stage calls at the end of PlayStart. Both told and whenPlayed are
// shared by the tests, so the fixture empties the first before a test and the second after it.
std::vector<std::string> told;
// Touch is asked for at the moment of the hook, so one comparison covers the order of the hooks
// and the blocking of touch.
void Tell(const std::string& what) { told.push_back(what + (ZunaMainController::TouchEnable() ? " (open)" : "")); }

// A scene that tells each of its hooks, and whether the player can touch it then.
struct Stage : ZunaGenericSceneBase {
  // It is called for whichever scene is played, so a callback that means one scene has to look at
  // SceneID first. It is static because the stages are made while the program runs, when the test
  // has no hold of them.
  static std::function<void(Stage&)> whenPlayed;

  void Say(const std::string& hook) { Tell(Engine::NameOf(SceneID()) + " " + hook); }
  void initScene() override {
    // The base does its own work first. The hooks below replace those of the base without calling
    // them.
    ZunaGenericSceneBase::initScene();
    Say("initScene");
  }
  void initCharacter() override { Say("initCharacter"); }
  void initUI() override { Say("initUI"); }
  void PlayStart() override {
    Say("PlayStart");
    if (whenPlayed) whenPlayed(*this);
  }
  void OnLoadingStart(ZunaSceneID next) override { Say("leaves for " + Engine::NameOf(next)); }
  void PlayEnd() override { Say("PlayEnd"); }
  void cleanUI() override { Say("cleanUI"); }
  void cleanCharacter() override { Say("cleanCharacter"); }
  void cleanScene() override { Say("cleanScene"); }
};
std::function<void(Stage&)> Stage::whenPlayed;

// What a round from CoverPage to Map and back tells, one entry for each visit. The first scene is
// built with touch open, as no switch came before it. In a switch touch is closed from the moment
// the old scene is left until PlayStart of the new one.
const std::vector<std::string> Visit[] = {
    {"CoverPage initScene (open)", "CoverPage initCharacter (open)", "CoverPage initUI (open)",
     "CoverPage PlayStart (open)"},
    {"CoverPage leaves for Map", "CoverPage PlayEnd", "CoverPage cleanUI", "CoverPage cleanCharacter",
     "CoverPage cleanScene", "Map initScene", "Map initCharacter", "Map initUI", "Map PlayStart (open)"},
    {"Map leaves for CoverPage", "Map PlayEnd", "Map cleanUI", "Map cleanCharacter", "Map cleanScene",
     "CoverPage initScene", "CoverPage initCharacter", "CoverPage initUI", "CoverPage PlayStart (open)"},
};

// Joins the first entries of Visit. The count must not go above 3, since there is no fourth entry.
std::vector<std::string> Visits(int count) {
  std::vector<std::string> all;
  for (int i = 0; i < count; ++i) all.insert(all.end(), Visit[i].begin(), Visit[i].end());
  return all;
}

class SceneSwitch : public testing::Test {
 protected:
  SceneSwitch() {
    StartRooms();
    Engine::AllTypes().Add<Stage>("Test.Stage");
    Engine::Resources::SetFolders({"content/resources"});
    Engine::Scenes::SetFolders({"tests/content/switch", "content/scenes"});
    // The folder is named after the process, so tests in the same process share it. It is emptied
    // here as well as at the end, so that no record of an earlier run is found.
    std::filesystem::remove_all(folder);
    told.clear();
  }
  ~SceneSwitch() override {
    // A callback may hold references to locals of its test, as the one with ad does, so it must
    // not outlive the test.
    Stage::whenPlayed = {};
    Engine::Scenes::SetFolders({"content/scenes"});
    Engine::TheDevice() = Engine::Device();
    std::filesystem::remove_all(folder);
  }

  // Returns when the program is over. Whatever should happen during the run has to stand in the
  // script or be put into whenPlayed beforehand.
  void Play(const std::string& script) {
    Engine::WriteFile(folder + "/script.txt", script);
    Engine::Options options;
    options.offscreen = options.steps = true;
    options.data = folder;
    options.script = folder + "/script.txt";
    options.scene = "Boot";
    EXPECT_EQ(Engine::RunProgram(options), 0);
  }

  const std::string folder = testing::TempDir() + "velvet-switch-" + std::to_string(getpid());
  const Lines log;
};

TEST_F(SceneSwitch, GoesThereAndBackWhateverIsTappedMeanwhile) {
  // The first press comes right after the tap on Go, the second half a second into the way back.
  // If either got through, a further switch would follow and told would be longer than three
  // visits. The last wait leaves time for such a switch to show.
  Play(R"(
wait scene CoverPage 20
tap Go
press 683 384
release
wait scene Map 20
tap Go
wait 0.5
press 683 384
release
wait scene CoverPage 20
wait 3
expect scene CoverPage
)");
  EXPECT_EQ(told, Visits(3));
}

TEST_F(SceneSwitch, BlocksTouchInItsOwnCallAndIsStartedOnce) {
  Stage::whenPlayed = [](Stage& stage) {
    if (stage.SceneID() != ZunaSceneID::CoverPage) return;
    // From here on the scenes that follow, Map and then CoverPage again, run this callback instead
    // of the outer one.
    Stage::whenPlayed = [](Stage&) {
      ZunaMainController::Instance->PauseGame();
      EXPECT_EQ(Engine::TheWorld().TimeScale(), 0) << "the pause of the last scene is over";
      ZunaMainController::Instance->ResumeGame();
      EXPECT_EQ(Engine::TheWorld().TimeScale(), 1);
    };
    ZunaMainController::EnterScene(ZunaSceneID(99));
    EXPECT_TRUE(ZunaMainController::TouchEnable()) << "there is no such scene";
    ZunaMainController::EnterScene(ZunaSceneID::None);

    // The scene is left while paused, on purpose. The callback above then checks that in the next
    // scene a pause and a resume bring the time scale to 0 and back to 1.
    ZunaMainController::Instance->PauseGame();
    ZunaMainController::EnterScene(ZunaSceneID::Map);
    // This call comes while the switch to Map is under way and changes nothing: told still goes on
    // with Map.
    ZunaMainController::EnterScene(ZunaSceneID::CoverPage);
    ZunaMainController::SetTouchEnable(true);  // as a routine of the old scene does on its way out
    EXPECT_FALSE(ZunaMainController::TouchEnable());
  };
  Play("wait scene Map 20\nexpect touch on\nback\nwait scene CoverPage 20\n");
  EXPECT_EQ(told, Visits(3));
  const auto refused = std::ranges::count_if(
      lines, [](const std::string& line) { return line.find("can NOT found scene module for scene") != line.npos; });
  // One refusal is for the number 99, the other for None.
  EXPECT_EQ(refused, 2);
}

// Says that an interstitial is there. What becomes of it each case tells by itself.
struct FakeLocations : Quillo::NullLocations {
  bool ready = true;
  bool IsReady(const ApplicationLocation&) override { return ready; }
};

// One way an interstitial can go. The defaults describe the one that is seen to its end, and each
// further case changes a single field.
struct AdCase {
  const char* name;
  bool ready = true;
  bool shown = true;
  bool otherFirst = false;  // another location reports before
};

// Plays the advertising side: it hears the request and answers with the shown and done signals as
// the case asks. It is a component so that Show can run on over many frames.
struct AdPlayer : Engine::Component {
  const AdCase* ad = nullptr;
  Ref<Quillo::RequestInterstitialSignal> request = Engine::Make<Quillo::RequestInterstitialSignal>();

  // Needs ad to be set, as it is read at once. Fill comes after both bindings, so that AdsControl
  // is given the new locations and the new request signal.
  void Begin() {
    Engine::Context& context = *Engine::Context::First();
    const auto locations = Engine::Make<FakeLocations>();
    locations->ready = ad->ready;
    context.Rebind<Quillo::ILocationManager>().ToValue(Ref<Quillo::ILocationManager>(locations)).CrossContext();
    context.Rebind<Quillo::RequestInterstitialSignal>().ToValue(request).CrossContext();
    ZunaRoot::Context()->Fill(*ZunaMainController::AdsControl());
    request->Add(this, [this](const ApplicationLocation& location) { StartRoutine(Show(location)); });
    ZunaRoot::GetInstance<ZunaGlobalRecordModel>()->SetFirstTimeFlowOver(true);
  }

  // The location is taken by value, because the routine goes on after the dispatch that brought it
  // has returned, when a reference would no longer hold.
  Engine::Routine Show(ApplicationLocation location) {
    const auto shown = ZunaRoot::GetInstance<Quillo::InterstitialShownSignal>();
    const auto done = ZunaRoot::GetInstance<Quillo::InterstitialDoneSignal>();
    Tell("ad");
    // These reports name another location and must not end the waiting. If they did, CoverPage
    // would tell its PlayStart before "ad over".
    if (ad->otherFirst) {
      shown->Dispatch({.location = ApplicationLocation::MoreApps, .success = true});
      done->Dispatch({.location = ApplicationLocation::MoreApps});
    }
    co_await Engine::Seconds(0.2f);
    shown->Dispatch({.location = location, .success = ad->shown});
    // A failed one skips the two seconds of viewing, yet still reports that it is done.
    if (ad->shown) co_await Engine::Seconds(2);
    Tell("ad over");
    done->Dispatch({.location = location});
  }
};

TEST_F(SceneSwitch, WaitsForTheInterstitialOfItsOwnLocation) {
  const AdCase cases[] = {{.name = "seen"},
                          {.name = "fails", .shown = false},
                          {.name = "never ready", .ready = false},
                          {.name = "another one reports first", .otherFirst = true}};
  for (const AdCase& ad : cases) {
    SCOPED_TRACE(ad.name);
    told.clear();
    Stage::whenPlayed = [&ad](Stage& stage) {
      if (stage.SceneID() != ZunaSceneID::Map) return;
      const auto player = Engine::GameObject::Create("Ads")->Add<AdPlayer>();
      // The advertisement runs after Map has been taken down, so its player has to outlive that
      // scene.
      player->Object().KeepAcrossScenes();
      player->ad = &ad;
      player->Begin();
    };
    Play("wait scene CoverPage 20\ntap Go\nwait scene Map 20\ntap Go\nwait scene CoverPage 30\n");
    std::vector<std::string> expected = Visits(3);
    // The advertisement falls between initUI and PlayStart of CoverPage, so its two words go
    // before the last entry. Neither carries "(open)", which means touch stays closed while it
    // runs. When none is ready, the plain three visits are expected.
    if (ad.ready) expected.insert(expected.end() - 1, {"ad", "ad over"});
    EXPECT_EQ(told, expected);
    std::filesystem::remove_all(folder);
  }
}

TEST_F(SceneSwitch, TheMusicPausesForARealInterstitialAndComesBackOnce) {
  // It is static because the callbacks that write to it capture nothing.
  static std::string music;
  Stage::whenPlayed = [](Stage& stage) {
    // Map is played once in this script, so one listener is added. A second would double the words
    // in music.
    if (stage.SceneID() != ZunaSceneID::Map) return;
    music.clear();
    ZunaRoot::GetInstance<ZunaGlobalRecordModel>()->SetFirstTimeFlowOver(true);
    ZunaRoot::GetInstance<Quillo::PauseGameMusicSignal>()->Add(
        &*ZunaMainController::Instance, [](bool pause) { music += pause ? "pauses " : "comes back "; });
    Quillo::TheStandIn().interstitials = true;
    Quillo::TheStandIn().viewer.value = Quillo::Viewer::watches;
    Quillo::TellWhatIsReady();
  };
  Play("wait scene CoverPage 20\ntap Go\nwait scene Map 20\nwait 1\ntap Go\nwait scene CoverPage 60\n");
  EXPECT_EQ(told, Visits(3));
  EXPECT_EQ(music, "pauses comes back ");
}

}  // namespace
