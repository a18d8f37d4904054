#include "data/UploadConfig.h"
#include "tests/services/StartedGame.h"

using namespace Quillo;

namespace {

// The scene goes on to the server with each row of the shipped database. Players' programs refuse.
TEST_F(StartedGame, TheUploadSceneSendsTheShippedSettingsFromTheEditorOnly) {
  Engine::TheDevice().platform = Engine::Platform::WindowsEditor;
  store.Execute(store.Shipped(),
                "DELETE FROM achievement_config WHERE achievement_config_id != 'achievement_nail_freak_i'");
  world->GetScenes().Load("Upload");
  for (int i = 0; i < 600 && world->GetScenes().Active() != "UploadConfig"; ++i) Frames(1);
  Frames(2);
  EXPECT_FALSE(Engine::Exists(store.Live()));  // it works on the shipped file itself

  const auto upload = Engine::FindObject("Upload")->Get<UploadConfig>();
  upload->UploadAll();
  EXPECT_EQ(Count("achievement_config achievement_nail_freak_i"), 1);
  EXPECT_EQ(Count("rank_config rank_"), 4);

  Engine::TheDevice().platform = Engine::Platform::Android;
  upload->UploadAll();
  EXPECT_EQ(Count("rank_config rank_"), 4);
  EXPECT_GT(Count("Uploading is only allowed from upload scene & in engine editor"), 4);
}

}  // namespace
