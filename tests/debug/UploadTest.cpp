#include "debug/UploadConfig.h"
#include "tests/sync/ServedGame.h"

using namespace Quillo;

namespace {

// The scene goes on to the server with each row of the shipped database. Players' programs refuse.
TEST_F(ServedGame, TheUploadSceneSendsTheShippedSettingsFromTheEditorOnly) {
  Engine::TheDevice().platform = Engine::Platform::WindowsEditor;
  store.Execute(store.Shipped(),
                "DELETE FROM achievement_config WHERE achievement_config_id != 'achievement_nail_freak_i'");
  LeadToServer();
  world->GetScenes().Load("Upload");
  for (int i = 0; i < 600 && world->GetScenes().Active() != "UploadConfig"; ++i) Step();
  Step();
  EXPECT_FALSE(Engine::Exists(store.Live()));  // it works on the shipped file itself

  const auto upload = Engine::FindObject("Upload")->Get<UploadConfig>();
  upload->UploadAll();
  Play(1);
  EXPECT_EQ(server.Count("admin/gamedata/Achievement"), 1);
  EXPECT_EQ(server.Count("admin/gamedata/Rank"), 4);
  for (const auto& seen : server.Received())
    if (seen.target == "/admin/gamedata/Achievement")
      EXPECT_NE(seen.body.find("\"id\":\"achievement_nail_freak_i\""), std::string::npos);

  Engine::TheDevice().platform = Engine::Platform::Android;
  upload->UploadAll();
  Play(1);
  EXPECT_EQ(server.Count("admin/gamedata/Rank"), 4);
  EXPECT_GT(Count("Uploading is only allowed from upload scene & in engine editor"), 4);
}

}  // namespace
