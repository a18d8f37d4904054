// Scene changes take their turn, and assets are found or missing without an error.

#include "Rooms.h"
#include "engine/values/Format.h"
#include "engine/world/Resources.h"
#include "engine/world/Scenes.h"
#include "kernel/app/GameApplication.h"
#include "kernel/services/EngineAssetManager.h"
#include "kernel/tasks/EnumerableAction.h"
#include "kernel/tasks/Progress.h"
#include "tests/kernel/Play.h"
#include "ui/scenes/SceneLoaderTask.h"
#include "ui/scenes/SceneManager.h"

using namespace Quillo;
using Engine::Ref;

namespace {

class SceneTest : public Play {
 protected:
  SceneTest() {
    StartRooms();
    Engine::Scenes::SetFolders({"tests/content/scenes"});
    application = Make<GameApplication>("application");
    application->Object().KeepAcrossScenes();
    start = application->StartRoutine(application->Init(false));  // makes it the instance
    scenes = application->Object().Add<SceneManager>();
    scenes->sceneMapping = {{"Start", "Title"}};
    scenes->SceneLoaded.Add(scenes.Get(), [](const std::string& name) { lines.push_back("loaded " + name); });
  }
  ~SceneTest() override { Engine::Scenes::SetFolders({"content/scenes"}); }

  std::string Load(const char* scene) {
    const auto loader = scenes->GetLoader(scene, nullptr, {});
    const std::string name = scene;
    loader->Done.Add(scenes.Get(), [name](TaskEnding ending) {
      lines.push_back("ended " + name + (IsOk(ending) ? " well in " : " badly in ") +
                      Engine::TheWorld().GetScenes().Active());
    });
    loader->Start();
    return scenes->PendingLoad();
  }

  Ref<GameApplication> application;
  Ref<SceneManager> scenes;
  ICoroutineFactory::Started start;
};

TEST_F(SceneTest, ASecondRequestWaitsForTheFirstAndSharesItsEnding) {
  EXPECT_EQ(Load("Title"), "Title");
  Load("Title");
  Load("nowhere");
  Load("nowhere");
  EXPECT_EQ(Count("ended"), 0);
  Frames(12);
  EXPECT_EQ(Count("ended Title well in Title"), 2);
  EXPECT_EQ(Count("ended nowhere badly in Title"), 2);
  EXPECT_EQ(Count("loaded Title"), 2);
  EXPECT_EQ(scenes->PendingLoad(), "");

  std::string requested;
  scenes->SceneRequested.Add(scenes.Get(), [&](const std::string& name) { requested = name; });
  static_cast<ISceneManager&>(*scenes).SwitchScene("Start");
  EXPECT_EQ(requested, "Title");
}

TEST_F(SceneTest, ALoadThatFailsDoesNotAnswerForTheNextOne) {
  int tries = 0;
  const auto stumble = EnumerableAction::FromAction([&] {
    if (++tries == 1) throw std::runtime_error("stumbled");
  });
  for (const char* ending : {"Exception", "Done"}) {
    const auto loader = scenes->GetLoader("Title", nullptr, {stumble});
    loader->Start();
    Frames(5);
    EXPECT_EQ(Engine::Format("{0}", loader->Ending()), ending);
    EXPECT_EQ(scenes->PendingLoad(), "");
  }
}

TEST_F(SceneTest, OperationsOfTheEngineEndOnceAsTasks) {
  struct Work : Engine::Operation {
    explicit Work(double end) : end(end) {}
    bool Done() const override { return Engine::RealTime() > end; }
    float Progress() const { return 0.5f; }
    double end;
  };
  struct Case {
    const char* name;
    double lasts;
    float timeout;
    const char* endings;
  };
  const Case cases[] = {{"in time", 0.12, 5, "4: Done "},
                        {"without a limit", 0.12, -1, "4: Done "},
                        {"too late", 9, 0.12f, "4: Timeout "},
                        {"no time at all", 9, 0, "0: Timeout "}};
  for (const Case& test : cases) {
    SCOPED_TRACE(test.name);
    const auto work = Engine::Make<Work>(seconds + test.lasts);
    EXPECT_EQ(Quillo::Progress::FromAsyncOperation(work)->Progress(), 0.5f);
    const auto task = application->FromAsyncOperation(Ref<Engine::Operation>(work));
    std::string endings;
    int frame = 0;
    task->Done.Add(scenes.Get(), [&](TaskEnding ending) { endings += Engine::Format("{0}: {1} ", frame, ending); });
    task->Start(test.timeout);
    while (++frame < 12) Frames(1);
    EXPECT_EQ(endings, test.endings);
  }
  const auto refused = application->FromAsyncOperation(ITaskFactory::OperationFactory([] { return nullptr; }));
  refused->Start();
  EXPECT_EQ(refused->Ending(), TaskEnding::Exception);
}

TEST_F(SceneTest, AssetsComeByNameWhateverTheirKind) {
  Engine::Resources::SetFolders({"content/resources"});
  const Ref<EngineAssetManager> assets = Engine::Make<EngineAssetManager>(application);
  IResourceLibrary& library = *assets;
  EXPECT_TRUE(library.GetResource<Engine::GameObject>("StartFailed", true));
  EXPECT_FALSE(library.GetResource<Engine::GameObject>("StartFailed"));

  IAssetManager::Assets found;
  assets->LoadResources({"Framework/StartFailed", "Framework/Config/logger", "missing"},
                        [&](const IAssetManager::Assets& all) { found = all; });
  ASSERT_EQ(found.size(), 3u);
  EXPECT_TRUE(found["Framework/StartFailed"].As<Engine::GameObject>());
  EXPECT_TRUE(found["Framework/Config/logger"].As<Engine::TextAsset>());
  EXPECT_FALSE(found["missing"]);

  int endings = 0;  // it completes by itself in the next frame, and only once
  assets->LoadResource("missing", typeid(Engine::TextAsset))->Done.Add(assets.Get(), [&](TaskEnding) { ++endings; });
  Frames(3);
  EXPECT_EQ(endings, 1);
}

}  // namespace
