// What the device offers beside the kit: permissions, the photo album, alerts; and the game without a connection.

#include "engine/canvas/EventSystem.h"
#include "engine/device/Files.h"
#include "engine/device/Native.h"
#include "services/ISocialService.h"
#include "services/NativeDevice.h"
#include "services/kit/QOPCore.h"
#include "services/standin/StandInScreen.h"
#include "tests/services/StartedGame.h"

using namespace Quillo;

namespace {

using PhoneTest = StartedGame;

TEST_F(PhoneTest, PicturesGoToTheAlbumOrStayWhereTheyAre) {
  const std::string picture = store.folder + "/shot";
  const std::string album = Engine::TheDevice().albumFolder;
  Engine::WriteFile(picture, "first");
  EXPECT_EQ(NativeDevice::SaveToAlbum(picture, "shot"), "");
  Engine::WriteFile(picture, "second");
  // An empty answer means that the picture was saved. A name already in use gets a number, so the
  // second "shot" becomes "shot 2.png" and the first keeps its content.
  EXPECT_EQ(NativeDevice::SaveToAlbum(picture, "shot"), "");
  EXPECT_EQ(Engine::ReadFile(album + "/shot.png"), "first");
  EXPECT_EQ(Engine::ReadFile(album + "/shot 2.png"), "second");

  TheStandIn().album = false;
  EXPECT_NE(NativeDevice::SaveToAlbum(picture, "shot"), "");
  // The source has not been written again since the second save, so finding it here shows that
  // neither a saved nor a refused picture is taken from its place.
  EXPECT_TRUE(Engine::Exists(picture));
  TheStandIn().album = true;
  EXPECT_NE(NativeDevice::SaveToAlbum(store.folder + "/none.png", "none"), "");
}

TEST_F(PhoneTest, AnswersPermissionsAndAlertsAsThePlayerDoes) {
  for (const auto state : {PermissionState::granted, PermissionState::refused, PermissionState::unanswered}) {
    TheStandIn().permission.value = state;
    NativeDevice::RequestPermission("android.permission.WRITE_EXTERNAL_STORAGE");
    EXPECT_EQ(NativeDevice::GetPermissionState("android.permission.WRITE_EXTERNAL_STORAGE"), state);
  }
  NativeDevice::ShowAlert("Photos", "May the game save one?", "Yes", "No");
  Frames(2);
  // An empty answer means that the player has not chosen yet. Until she does, the event system is
  // off and the game hears no taps.
  EXPECT_EQ(NativeDevice::AlertAnswer(), "");
  EXPECT_FALSE(Engine::TheEventSystem().IsEnabled());
  EXPECT_TRUE(StandInScreen::Get().Press("Yes"));
  EXPECT_EQ(NativeDevice::AlertAnswer(), "Yes");
  EXPECT_TRUE(Engine::TheEventSystem().IsEnabled());

  const auto maker = Engine::NativeClass("com.brisel.zunacommonplugin.ZunaCommonPlugin")->Call("instance").Object();
  EXPECT_EQ(maker->Call("getCurrentLanguage").Text(), Engine::TheDevice().language);
}

TEST_F(PhoneTest, TellsThePlayerWhenTheGameServiceIsOutOfReach) {
  Start();
  TheStandIn().online = false;
  Get<ISocialService>()->ShowLeaderboard();
  Frames(2);
  EXPECT_FALSE(StandInScreen::Get().IsOpen());
  const auto notice = Engine::FindObject("SocialNotConnectedCanvas");
  ASSERT_TRUE(notice);
  notice->Call("OnClickClose");
  Frames(1);
  EXPECT_FALSE(Engine::FindObject("SocialNotConnectedCanvas"));

  Get<ISocialService>()->ShowLeaderboard();
  EXPECT_TRUE(QOPCore::OnBackPressed()) << "the back key closes it, and the scene stays";
  Frames(1);
  EXPECT_FALSE(Engine::FindObject("SocialNotConnectedCanvas"));
  // The result tells whether the key was used up: true while the notice was there to close, false
  // once nothing is left.
  EXPECT_FALSE(QOPCore::OnBackPressed());

  TheStandIn().online = true;
  Get<ISocialService>()->ShowLeaderboard();
  EXPECT_TRUE(StandInScreen::Get().IsOpen());
}

}  // namespace
