// Assets from bundles that a server on this machine offers, and from the game's own resources when it does not.

#include <filesystem>
#include <set>

#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/WebRequest.h"
#include "engine/values/Json.h"
#include "kernel/tasks/ITask.h"
#include "tests/engine/WebServer.h"
#include "tests/ui/UiWorld.h"
#include "ui/assets/AssetManager.h"

namespace Quillo {
namespace {

using Engine::Ref;
using Engine::TextAsset;

// One file of a tar archive.
std::string Packed(const std::string& path, const std::string& text) {
  std::string header(512, '\0');
  char size[12];
  std::snprintf(size, sizeof size, "%011o", static_cast<unsigned>(text.size()));
  header.replace(0, path.size(), path).replace(124, 11, size).replace(156, 1, "0").replace(257, 5, "ustar");
  return header + text + std::string((512 - text.size() % 512) % 512, '\0');
}

std::string Ok(const std::string& body) {
  return "HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
}

struct AssetManagerTest : UiWorld {
  AssetManagerTest() { Engine::TheDevice().KeepEverythingIn(testing::TempDir() + "velvet-bundles"); }
  ~AssetManagerTest() override { Engine::TheDevice() = device; }

  Ref<AssetManager> Start(const WebServer& server) {
    const Ref<AssetManager> manager = Engine::GameObject::Create("assets")->Add<AssetManager>();
    const std::string address = R"({"ip": "127.0.0.1", "port": )" + std::to_string(server.Port()) + "}";
    Engine::FromJson(R"({"assetServerAddress": )" + address + R"(, "bundleServerAddress": )" + address +
                         R"(, "maintainBundleCache": false})",
                     *manager);
    manager->GetInitializer(GameApplication::Instance()->GetServiceResolver())->Start();
    return manager;
  }
  std::string Load(const Ref<AssetManager>& manager, const std::string& path) {
    const Ref<ITask> task = manager->IAssetManager::LoadResource<TextAsset>(path);
    task->Start();
    for (int i = 0; i < 200 && !IsDone(task->State()); ++i) {
      Engine::WaitForRequests(20);
      Frame();
    }
    const Ref<TextAsset> text = task->Result().As<TextAsset>();
    return IsOk(task->Ending()) ? (text ? text->text : "none") : "failed";
  }

  const Engine::Device device = Engine::TheDevice();
};

TEST_F(AssetManagerTest, FindsAssetsInBundlesAndElseInTheGame) {
  const std::string catalogue = R"([{"assetbundle_set": [
      {"path": "looks", "asset_set": [{"path": "looks/spring", "name": "spring_2"}, {"path": "SoundMapping", "name": "gone"}]},
      {"path": "broken", "asset_set": [{"path": "looks/winter", "name": "winter"}]}]}])";
  WebServer server({{"/api/assetcatalogs", Ok(catalogue)},
                    {"/looks.engine3d", Ok(Packed("a/spring_2.txt", "flowers") + std::string(1024, '\0'))},
                    {"/broken.engine3d", Ok("no archive")}});
  const Ref<AssetManager> manager = Start(server);
  EXPECT_FALSE(manager->GetResource<TextAsset>("looks/spring")) << "nothing is downloaded at once";
  struct {
    const char* path;
    const char* text;
  } const assets[] = {{"looks/spring", "flowers"}, {"looks/winter", "none"}, {"looks/summer", "none"}};
  for (const auto& asset : assets) EXPECT_EQ(Load(manager, asset.path), asset.text) << asset.path;
  EXPECT_NE(Load(manager, "SoundMapping").find("general_button"), std::string::npos) << "the game has it, too";
  EXPECT_EQ(manager->GetResource<TextAsset>("looks/spring")->text, "flowers") << "its bundle is open";
  Ref<TextAsset> together;
  manager->LoadResources({"looks/spring", "looks/summer"},
                         [&](const auto& assets) { together = assets.at("looks/spring").template As<TextAsset>(); });
  Frames(3);
  EXPECT_EQ(together ? together->text : "none", "flowers");
  EXPECT_EQ(server.Received().size(), 3u) << "each was asked for once";
}

TEST_F(AssetManagerTest, TwoWhoWantTheSameBundleBothGetTheirAsset) {
  const std::string catalogue = R"([{"assetbundle_set": [{"path": "looks", "asset_set": [
      {"path": "looks/spring", "name": "spring"}, {"path": "looks/summer", "name": "summer"}]}]}])";
  const std::string bundle = Packed("spring.txt", "flowers") + Packed("summer.txt", "sun") + std::string(1024, '\0');
  WebServer server({{"/api/assetcatalogs", Ok(catalogue)}, {"/looks.engine3d", Ok(bundle)}});
  const Ref<AssetManager> manager = Start(server);
  std::vector<Ref<ITask>> tasks;
  for (const char* path : {"looks/spring", "looks/summer"})
    tasks.push_back(manager->IAssetManager::LoadResource<TextAsset>(path));
  for (const Ref<ITask>& task : tasks) task->Start();
  for (int i = 0; i < 10; ++i) {
    Engine::FinishRequests();  // so that both downloads end in the same frame
    Frame();
  }
  for (const Ref<ITask>& task : tasks) ASSERT_TRUE(task->Result());
  EXPECT_EQ(tasks[0]->Result().As<TextAsset>()->text, "flowers");
  EXPECT_EQ(tasks[1]->Result().As<TextAsset>()->text, "sun");
}

TEST_F(AssetManagerTest, ALargeAssetHoldsNoFrameUp) {
  const std::string catalogue = R"([{"assetbundle_set": [{"path": "looks", "asset_set": [
      {"path": "looks/spring", "name": "spring"}]}]}])";
  const std::string flowers(5 << 20, '*');
  WebServer server({{"/api/assetcatalogs", Ok(catalogue)},
                    {"/looks.engine3d", Ok(Packed("spring.txt", flowers) + std::string(1024, '\0'))}});
  const Ref<ITask> task = Start(server)->IAssetManager::LoadResource<TextAsset>("looks/spring");
  task->Start();
  std::set<float> progress;
  for (int i = 0; i < 30 && !IsDone(task->State()); ++i) {
    Engine::FinishRequests();
    Frame();
    progress.insert(task->Progress());
  }
  EXPECT_EQ(task->Result().As<TextAsset>()->text, flowers);
  EXPECT_GT(progress.size(), 4u);
  EXPECT_EQ(*progress.begin(), 0);
  EXPECT_EQ(*progress.rbegin(), 1);
}

TEST_F(AssetManagerTest, AnAssetThatNobodyWaitsForAnyMoreLeavesNothing) {
  const std::string catalogue = R"([{"assetbundle_set": [{"path": "looks", "asset_set": [
      {"path": "looks/spring", "name": "spring"}]}]}])";
  WebServer server(
      {{"/api/assetcatalogs", Ok(catalogue)},
       {"/looks.engine3d", Ok(Packed("spring.txt", std::string(5 << 20, '*')) + std::string(1024, '\0'))}});
  Ref<ITask> task = Start(server)->IAssetManager::LoadResource<TextAsset>("looks/spring");
  task->Start();
  const std::string unpacked = Engine::TheDevice().cacheFolder + "/bundles/open";
  const auto isEmpty = [&] { return !Engine::Exists(unpacked) || std::filesystem::is_empty(unpacked); };
  for (int i = 0; i < 30 && isEmpty(); ++i) {
    Engine::FinishRequests();
    Frame();
  }
  EXPECT_FALSE(isEmpty());
  task->Cancel();
  task = nullptr;
  Frame();
  EXPECT_TRUE(isEmpty());
}

TEST_F(AssetManagerTest, AServerThatAnswersNonsenseLeavesTheGamesOwnAssets) {
  WebServer server({{"/api/assetcatalogs", Ok("<html>")}});
  const Ref<AssetManager> manager = Start(server);
  EXPECT_NE(Load(manager, "SoundMapping").find("general_button"), std::string::npos);
}

}  // namespace
}  // namespace Quillo
