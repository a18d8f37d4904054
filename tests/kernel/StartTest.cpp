// The whole start-up, as the program runs it. However it fails, the player is told, the program ends with an exit code,
// and the title never shows.

#include <filesystem>
#include <optional>

#include "Rooms.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/FolderLock.h"
#include "engine/play/Options.h"
#include "engine/play/Program.h"
#include "engine/world/Resources.h"
#include "engine/world/RunState.h"
#include "engine/world/Scenes.h"
#include "kernel/app/FailedStart.h"
#include "kernel/app/GameApplication.h"
#include "kernel/app/IApplicationPreInit.h"
#include "kernel/app/SplashScreen.h"
#include "kernel/wiring/WiringRoot.h"
#include "start/GameInitializer.h"
#include "tests/engine/Lines.h"
#include "tests/kernel/Play.h"

using namespace Quillo;

namespace {

// Both report inside their start, or the second one three frames later.
struct Check : Engine::Component, IApplicationPreInit {
  void Init() override { late ? void(StartRoutine(Later())) : Done.Raise(success); }
  Engine::Routine Later() {
    co_await Engine::Seconds(0.1f);
    Done.Raise(success);
  }
  bool late = false;
  bool success = true;
};

struct Case {
  const char* name;
  bool splash = false;
  const char* content = "content/resources";
  bool database = true;  // the shipped one
  bool check = true;     // what the second part says before the start
  const char* reason = "";
  bool openTwice = false;  // another running game has the folder
};
const Case* played;
std::string seen;

void Begin() {
  Engine::TheWorld().GetScenes().onLoaded.Add(&Engine::TheWorld().GetScenes(),
                                              [](const std::string& scene, Engine::SceneMode) {
                                                seen += scene;
                                                if (Engine::FindObject("DebugCanvas")) seen += " with the debug panel";
                                              });
  const auto boot = Engine::GameObject::Create("Boot");
  boot->SetActive(false);
  boot->Add<GameInitializer>()->openingScene = "Title";
  boot->Add<Check>();
  const auto second = boot->Add<Check>();
  second->late = true;
  second->success = played->check;
  if (played->splash) boot->Add<SplashScreen>();
  boot->SetActive(true);
}

TEST(Start, EndsWithTheTitleOrWithAReport) {
  StartRooms();
  const std::string folder = testing::TempDir() + "velvet-start";
  const std::string streaming = Engine::TheDevice().streamingFolder;
  std::filesystem::remove_all(folder);
  std::filesystem::create_directories(folder + "/bare");
  Engine::WriteFile(folder + "/script.txt", "wait 12\n");
  Engine::Scenes::SetFolders({"tests/content/scenes"});

  const std::string bare = folder + "/bare";  // the kernel's templates without their texts
  for (const char* part : {"/Framework", "/GamePopups"})
    std::filesystem::copy("content/resources" + std::string(part), bare + part,
                          std::filesystem::copy_options::recursive);
  std::filesystem::remove_all(bare + "/Framework/Config");

  const Case cases[] = {
      {.name = "well"},
      {.name = "well, behind a splash", .splash = true},
      {.name = "a part before the start says no", .check = false, .reason = "needs before its start has failed"},
      {.name = "no database at all", .database = false, .reason = "GameDbInitializer could not be initialised"},
      {.name = "no database behind a splash", .splash = true, .database = false, .reason = "GameDbInitializer"},
      {.name = "well, but without configuration", .content = bare.c_str()},
      {.name = "a second time", .reason = "another running game has the folder", .openTwice = true},
      {.name = "no wiring", .content = "no such folder", .reason = "WiringRoot could not start"},
  };
  for (const Case& test : cases) {
    SCOPED_TRACE(test.name);
    const Lines log;
    played = &test;
    seen.clear();
    Engine::Resources::SetFolders({test.content});
    Engine::TheDevice().streamingFolder = test.database ? streaming : folder;
    Engine::Options options;
    options.steps = true;
    options.offscreen = true;
    options.data = folder + "/" + test.name;
    options.script = folder + "/script.txt";
    std::optional<Engine::FolderLock> other;
    if (test.openTwice) other.emplace(options.data);
    const int code = Engine::RunProgram(options, Begin);

    const bool shouldStart = test.reason[0] == 0;
    EXPECT_EQ(code == 0, shouldStart);
    EXPECT_EQ(seen, shouldStart ? "Title" : "");
    const auto said = [](const std::string& part) {
      return std::ranges::any_of(lines, [&](const std::string& line) { return line.find(part) != std::string::npos; });
    };
    EXPECT_EQ(said("the game cannot start"), !shouldStart);
    EXPECT_TRUE(said(test.reason));
    EXPECT_FALSE(said("DebugCanvas"));  // players never get the debug panel
    EXPECT_EQ(said("FirstSceneLoadedCommand -> ReportLoadingTime - "), shouldStart);
  }
  Engine::TheDevice() = Engine::Device();
  Engine::Resources::SetFolders({"content/resources"});
  std::filesystem::remove_all(folder);
}

TEST(Start, AFolderFromABackupIsOpenedForChanges) {
  namespace fs = std::filesystem;
  const std::string folder = testing::TempDir() + "velvet-backup";
  fs::create_directories(folder + "/DB");
  for (const std::string& each : {folder + "/DB", folder}) fs::permissions(each, fs::perms(0555));
  Engine::TheDevice().KeepEverythingIn(folder);
  Engine::TheDevice().hasLocks = false;  // as in the folder of a run before
  EXPECT_TRUE(TakePlayersFolder());
  EXPECT_TRUE(Engine::TheDevice().hasLocks);
  for (const std::string& each : {folder, folder + "/DB"})
    EXPECT_NE(fs::status(each).permissions() & fs::perms::owner_write, fs::perms::none);
  Engine::ResetRun();
  Engine::TheDevice() = Engine::Device();
  fs::remove_all(folder);
}

}  // namespace
