// Resources that come out of asset bundles: which bundle serves what, what it needs, and when it goes.

#include <gtest/gtest.h>

#include <filesystem>

#include "Rooms.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/values/Json.h"
#include "engine/world/RunState.h"
#include "engine/world/Scenes.h"
#include "engine/world/TemplateFile.h"
#include "engine/world/World.h"
#include "framework/assets/AssetBundleHolder.h"
#include "framework/assets/AssetBundleLoadRequest.h"
#include "framework/assets/GameAssetHelperSample.h"
#include "framework/assets/GameAssetPreInitSample.h"
#include "framework/assets/ResourceLocations.h"
#include "framework/assets/ResourceManager.h"
#include "tests/engine/Lines.h"

using namespace Brisel;
using Engine::Ref;
using Engine::TextAsset;

namespace {

// A tar archive of one file.
std::string Archive(const std::string& name, const std::string& text) {
  std::string header(512, '\0');
  header.replace(0, name.size(), name);
  const std::string size = Engine::Format("0000000{0}{1}{2}{3}", text.size() / 512, text.size() / 64 % 8,
                                          text.size() / 8 % 8, text.size() % 8);
  header.replace(124, size.size(), size);
  header[156] = '0';
  header.replace(257, 5, "ustar");
  std::string body = text;
  body.resize((text.size() + 511) / 512 * 512);
  return header + body + std::string(1024, '\0');
}

class Assets : public testing::Test {
 protected:
  Assets() {
    Engine::RegisterTemplates();
    Engine::TheDevice().KeepEverythingIn(folder);
    Engine::TheDevice().streamingFolder = folder;
    ResourceManager::SetPlatformDirectory("google");
  }
  ~Assets() override {
    Engine::ResetRun();
    Engine::TheDevice() = Engine::Device();
    std::filesystem::remove_all(folder);
  }
  void Ship(const std::string& bundle, const std::string& file, const std::string& text) {
    Engine::WriteFile(ResourceStreamingLocation::RuntimeAssetBundleFullRootPath() + "/" + bundle, Archive(file, text));
  }
  static std::string Text(const std::string& path) {
    const auto asset = ResourceManager::Load<TextAsset>(path);
    return asset ? asset->text : "none";
  }
  static std::string Finish(LoadRequest& request) {
    while (request.MoveNext()) {
    }
    return request.Error();
  }

  const std::string folder = testing::TempDir() + "velvet-assets";
  const Lines log;
};

constexpr const char* Config = R"({"LocationDatas": [
  {"Id": "streaming", "AssetBundleDatas": [
    {"Id": "hats", "Dependencies": ["cloth", "nobody"], "ResourceDatas": [{"Path": "shop/hat", "Type": "Engine::TextAsset"}]},
    {"Id": "cloth", "Dependencies": ["hats"], "ResourceDatas": [
      {"Path": "shop/silk", "Type": "Engine::TextAsset"}, {"Path": "shop/hat", "Type": "Engine::TextAsset"}]},
    {"Id": "lost"}]},
  {"Id": "streaming", "AssetBundleDatas": [{"Id": "twice"}]},
  {"Id": "store", "Location": 2, "AssetBundleDatas": [{"Id": "late"}]}]})";

TEST_F(Assets, ConfigurationLeavesOutWhatCannotBe) {
  ConfigData config;
  Engine::FromJson(Config, config);
  config.Init();
  EXPECT_EQ(config.GetAssetBundleData("twice"), nullptr);
  EXPECT_EQ(config.GetResourceData("shop/hat", typeid(TextAsset))->InAssetBundle->Id, "hats");
  EXPECT_EQ(config.GetResourceData("shop/hat", typeid(Engine::Asset)), nullptr);
  // The two bundles need each other. One may have the other, not both.
  const std::size_t needs = config.GetAssetBundleData("hats")->DependencyDatas.size() +
                            config.GetAssetBundleData("cloth")->DependencyDatas.size();
  EXPECT_EQ(needs, 1u);
}

TEST_F(Assets, ComeOutOfTheirBundlesOnceTheseAreLoaded) {
  Ship("hats", "hat.txt", "a straw hat");
  Ship("cloth", "silk.txt", "red silk");
  ASSERT_TRUE(ResourceManager::Init(Config));
  EXPECT_EQ(Text("shop/hat"), "none") << "a configured one is never built in";

  GameAssetHelperSample helper;
  EXPECT_EQ(Finish(*helper.LoadAllLocationsAsync()), "2: error [this platform NOT be supported.].\n");
  EXPECT_EQ(Finish(*helper.LoadAllAssetBundlesAsync()), "2: error [load finish [failed].].\n") << "one is not there";
  EXPECT_EQ(Text("shop/hat"), "a straw hat");
  EXPECT_EQ(Text("shop/silk"), "red silk");
  EXPECT_EQ(Text("shop/wool"), "none");

  // Whoever needs another bundle holds it, too.
  const auto cloth = ResourceManager::GetLoadedAssetBundleHolder("cloth");
  const auto hats = ResourceManager::GetLoadedAssetBundleHolder("hats");
  const auto needed = cloth->Dependencies().empty() ? cloth : hats, needing = needed == cloth ? hats : cloth;
  EXPECT_EQ(needed->ReferenceCount(), 2);
  ResourceManager::UnloadAssetBundle(needed->Name());
  EXPECT_TRUE(needed->IsLoaded());
  ResourceManager::UnloadAssetBundle(needing->Name());
  EXPECT_FALSE(needed->IsLoaded() || needing->IsLoaded());
  EXPECT_EQ(Text("shop/silk"), "none");

  // One from a server, with no room to keep it.
  Engine::WriteFile(Engine::TheDevice().cacheFolder + "/server", "");
  const std::string file = ResourceStreamingLocation::RuntimeAssetBundleFullRootPath() + "/hats";
  EXPECT_NE(Finish(*Engine::Make<AssetBundleUriLoadRequest>(*hats, file)), "");
}

TEST_F(Assets, AreAllBuiltInWithoutASoundConfiguration) {
  Engine::Resources::SetFolders({"content/resources"});
  for (const char* text : {"", "null", "<html>404</html>", R"({"LocationDatas": 7})"}) {
    EXPECT_FALSE(ResourceManager::Init(text)) << text;
    EXPECT_NE(Text("SoundMapping"), "none");
  }
  EXPECT_TRUE(ResourceManager::Init(R"({"LocationDatas": []})"));
  EXPECT_NE(Text("SoundMapping"), "none");
}

// A configuration that cannot be read stops the start before anything moves.
TEST_F(Assets, AreLoadedBehindABarBeforeTheGame) {
  StartRooms();
  Engine::WriteFile(folder + "/Loading.yaml", R"(
Loading:
  GameAssetPreInitSample: { _loadingBar: ./Bar, _loadingInfo: ./Info }
  children: { Bar: { Image: { fill: 0.5 } }, Info: { Text: {} } }
)");
  Engine::Scenes::SetFolders({folder});
  const struct {
    const char* config;
    float bar;
    const char* info;
    bool done;
  } cases[] = {
      {"<html>404</html>", 0.5f, "", false},
      {R"({"LocationDatas": []})", 1, "", true},
      {R"({"LocationDatas": [{"Id": "store", "Location": 2}]})", 1, "0: error [this platform NOT be supported.].\n\n",
       true},
  };
  for (const auto& test : cases) {
    SCOPED_TRACE(test.config);
    Engine::WriteFile(ResourceStreamingLocation::GetConfigFullFilePath("google"), test.config);
    {
      Engine::World world;
      world.GetScenes().Load("Loading");
      world.Frame(Engine::TicksPerSecond / 30);
      const auto loading = Engine::FindObject("Loading")->Get<GameAssetPreInitSample>();
      std::string done;
      loading->Done.Add(loading.Get(), [&](bool success) { done += success ? "yes" : "no"; });
      loading->Init();
      for (int frame = 0; frame < 5; ++frame) world.Frame(Engine::TicksPerSecond / 30);
      EXPECT_EQ(loading->GetBelow<Engine::Image>()->FillAmount(), test.bar);
      EXPECT_EQ(loading->GetBelow<Engine::Text>()->GetText(), test.info);
      EXPECT_EQ(done, test.done ? "yes" : "no");
    }
    Engine::ResetRun();
  }
}

}  // namespace
