// What templates place without further code: buttons of the title and the settings, parts that mind the screen's edges,
// and small motions.

#include "engine/canvas/Canvas.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Text.h"
#include "engine/device/Preferences.h"
#include "engine/physics/BoxCollider.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/buttons/ZunaMoreAppButton.h"
#include "framework/debug/ZunaDebugSettingsData.h"
#include "framework/effects/SimpleTweens.h"
#include "framework/effects/ZunaSceneObjectFollow.h"
#include "framework/screen/ZunaHudFPS.h"
#include "framework/screen/ZunaVCSInfoDisplayer.h"
#include "tests/framework/PlayedGame.h"

using namespace Brisel;
using Engine::Ref;
using Engine::Vector2;
using Engine::Vector3;

namespace {

// The cases find their objects by name instead of building them, so an object that is renamed or
// removed breaks each case that names it.
class Effects : public PlayedGame {
 protected:
  Effects() : PlayedGame("Effects") {}

  // Follows the found object without a check, so the name has to belong to an object that is
  // switched on.
  static Engine::Transform& Place(const std::string& name) { return Engine::FindObject(name)->GetTransform(); }
  // The cast is to a reference: an object with another kind of transform throws std::bad_cast
  // instead of giving null.
  static Engine::RectTransform& Rectangle(const std::string& name) {
    return dynamic_cast<Engine::RectTransform&>(Place(name));
  }
};

TEST_F(Effects, MoreGamesSlideInOnlyWhenThereAreSome) {
  // Reads the place anew at each call; only y changes, between -110 when hidden and 50 when shown.
  const auto way = [] { return Place("More").LocalPosition(); };
  Frames(60);
  EXPECT_EQ(way(), Vector3(-61, -110));
  Quillo::TheStandIn().moreApps = true;
  Quillo::TellWhatIsReady();
  Frames(60);
  EXPECT_EQ(way(), Vector3(-61, 50));
  The<ZunaMoreAppButton>("More")->OnMoreAppsButtonShowOrHide(false);
  Frames(20);
  EXPECT_EQ(way(), Vector3(-61, -110));
  EXPECT_EQ(Count("ZunaAppShelfFadeDisplay"), 0) << "it has icons to show";
}

TEST_F(Effects, TheSoundButtonShowsWhetherThereIsSound) {
  const auto looks = [&] { return The<Engine::Image>("Sound")->GetSprite(); };
  // The sprite at the start stands for sound being on; the second tap must bring back this very
  // one.
  const auto on = looks();
  EXPECT_EQ(Play("tap Sound"), "");
  EXPECT_FALSE(ZunaAudio::IsOn());
  EXPECT_NE(looks(), on);
  EXPECT_EQ(Play("tap Sound"), "");
  EXPECT_TRUE(ZunaAudio::IsOn());
  EXPECT_EQ(looks(), on);
}

TEST_F(Effects, OnlyADeveloperCanForgetEverything) {
  EXPECT_FALSE(Engine::FindObject("Reset")) << "it is switched off";
  // FindObject passes over what is switched off, so the button is reached through its canvas.
  const auto reset = Engine::FindObject("Canvas_UI")->FindBelow("Reset");
  Engine::Preferences::SetInt("kept", 1);
  reset->SetActive(true);
  Tap("Reset");
  // Being visible and tapped is not enough: without god mode the tap leaves the saved values
  // alone.
  EXPECT_TRUE(Engine::Preferences::Has("kept"));

  ZunaDebugSettingsData::Instance().SetIsGodModeEnabled(true);
  Tap("Reset");
  EXPECT_FALSE(Engine::Preferences::Has("kept"));
  EXPECT_FALSE(Engine::Exists(store.Live()));
  EXPECT_FALSE(Engine::TheEventSystem().IsEnabled());
  EXPECT_EQ(reset->GetBelow<Engine::Text>()->GetText(), "Restart");
}

TEST_F(Effects, PanelsKeepToTheSafePartOfTheScreen) {
  const float width = Engine::ScreenSize().x, height = Engine::ScreenSize().y;
  const Engine::RectTransform &panel = Rectangle("Panel"), &back = Rectangle("Panel/Back");
  EXPECT_EQ(panel.AnchorMin(), Vector2());
  // Of the four margins the panel follows two: the first moves its left edge to 88 / width, the
  // second lowers its top by 30. The other 88 and the 20 change nothing, so the right edge stays
  // at 1 and the bottom at 0.
  Engine::TheDevice().unsafe = {88, 30, 88, 20};
  Frames(2);
  EXPECT_EQ(panel.AnchorMin(), (Vector2{88 / width, 0})) << "only the edges that it was told";
  EXPECT_EQ(panel.AnchorMax(), (Vector2{1, (height - 30) / height}));
  // Back lies inside the panel that has just shrunk, so it has to reach beyond its parent to keep
  // the size of the canvas.
  EXPECT_NEAR(back.Size().x, Rectangle("Canvas_UI").Size().x, 0.01) << "backgrounds cover the whole screen";
  EXPECT_NEAR(back.Size().y, Rectangle("Canvas_UI").Size().y, 0.01);

  EXPECT_EQ(Rectangle("Anchor_BottomRight").AnchorMin(), (Vector2{1, 0}));
}

TEST_F(Effects, FourTapsShowWhichBuildItIs) {
  const auto version = The<ZunaVCSInfoDisplayer>("Version");
  const Vector2 screen = Engine::ScreenSize();
  // Takes shares of the screen, not pixels. Press and release each get a frame of their own, so
  // one tap lasts two frames.
  const auto tap = [&](float x, float y) {
    Engine::ThePointers().Press(1, screen * Vector2{x, y});
    Frames(1);
    Engine::ThePointers().Release(1, screen * Vector2{x, y});
    Frames(1);
  };
  // The order counts: near the top, the bottom, the left and then the right edge.
  const auto all = [&] {
    tap(0.5f, 0.95f);
    tap(0.5f, 0.05f);
    tap(0.05f, 0.5f);
    tap(0.95f, 0.5f);
  };
  Engine::WriteFile(ZunaVCSInfoDisplayer::InfoFilePath(), R"({"CommitId": "4f0c2d", "LoadTime": "01-05-2026 10:20"})");
  tap(0.5f, 0.95f);
  // The single tap above opened a row, and this starts at the top again where the bottom was due.
  // That tap counts as the first of a new row, so the remaining three complete it.
  all();  // the second tap begins anew
  EXPECT_TRUE(version->IsShown());
  all();
  EXPECT_FALSE(version->IsShown());
  tap(0.5f, 0.95f);
  // The next three taps are in the right order, yet the pause of 70 frames has already ended the
  // row.
  Frames(70);
  tap(0.5f, 0.05f);
  tap(0.05f, 0.5f);
  tap(0.95f, 0.5f);
  EXPECT_FALSE(version->IsShown()) << "too slow";
}

TEST_F(Effects, MotionsRunByThemselves) {
  const auto light = Engine::FindObject("Blinking")->Child("Light");
  const auto pulse = [] { return Place("Pulsing").LocalScale().x; };
  EXPECT_NEAR(Place("Breathing").LocalScale().x, 1, 0.05);
  EXPECT_FALSE(The<Engine::Image>("Chosen")->IsEnabled());
  EXPECT_TRUE(Engine::FindObject("Chosen")->Child("Mark")->IsActive());
  // The frames add up over the whole case: Pulsing is at its largest after 15, still there after
  // 28 and on its way back after 32.
  Frames(15);
  EXPECT_FLOAT_EQ(pulse(), 1.2f);
  Frames(13);
  EXPECT_FLOAT_EQ(pulse(), 1.2f) << "it rests";
  Frames(4);
  EXPECT_LT(pulse(), 1.15f);
  // Switched off halfway back, it must be at 1 at once, with no frame in between.
  The<TweenScale>("Pulsing")->SetEnabled(false);
  EXPECT_EQ(pulse(), 1);
  EXPECT_EQ(Place("Growing").LocalScale().x, 3);
  EXPECT_TRUE(light->IsActiveSelf());
  // Light is still on after 32 frames, off after 64 and on again after 79.
  Frames(32);
  EXPECT_FALSE(light->IsActiveSelf());
  Frames(15);
  EXPECT_TRUE(light->IsActiveSelf());
  const Vector3 turned = Place("Turning").LocalAngles();
  EXPECT_EQ(turned.x, 0);
  EXPECT_GT(turned.z, 30);
}

TEST_F(Effects, AFollowerKeepsItsDistance) {
  const auto target = Engine::GameObject::Create("Target"), object = Engine::GameObject::Create("Follower");
  object->GetTransform().SetPosition({0, 0, -30});
  const auto follower = object->Add<ZunaSceneObjectFollow>();
  const auto offset = [&] { return object->GetTransform().Position() - target->GetTransform().Position(); };
  // The follower stood 30 away and is placed at 20 at once, before a frame has run.
  follower->InitFollowTarget(&target->GetTransform(), {});
  EXPECT_EQ(offset(), Vector3(0, 0, -20));
  // A zoom of 15 would leave 20 - 15 = 5, but the follower comes no nearer than 10. What was too
  // much is forgotten: the -1 below leads to 11, not to 6.
  follower->Zoom(15);
  Frames(120);
  EXPECT_NEAR(offset().Length(), 10, 0.01);
  follower->Zoom(-1);
  follower->Rotate({90, 0});
  Frames(150);
  // The rise asked for is 100 degrees and ends at 75, which puts the follower 11 * sin(75°), about
  // 10.6, above its target.
  follower->Rotate({0, 100});
  Frames(150);
  EXPECT_NEAR(offset().Length(), 11, 0.01);
  EXPECT_NEAR(offset().y, 11 * std::sin(75 * Engine::Radians), 0.01) << "no higher than it may";

  follower->ReturnInitPosition();
  Frames(150);
  EXPECT_LT(Engine::Distance(offset(), {0, 0, -20}), 0.01);
  const auto wall = Engine::GameObject::Create("Wall");
  wall->GetTransform().SetPosition({0, 0, -5});
  wall->Add<Engine::BoxCollider>();
  Frames(150);
  // The wall's centre is at -5, so the follower stops half a unit nearer to the target, at the
  // wall's face.
  EXPECT_NEAR(offset().z, -4.5, 0.01) << "it comes before what stands in the way";
}

TEST_F(Effects, TheFrameRateShowsWhenItIsAskedFor) {
  EXPECT_FALSE(ZunaMainController::Instance->Get<ZunaHudFPS>());
  // With the setting off, the display removes itself within two frames, and the reference to it
  // turns false.
  const auto hidden = Engine::GameObject::Create("Rate")->Add<ZunaHudFPS>();
  Frames(2);
  EXPECT_FALSE(hidden);
  ZunaDebugSettingsData::Instance().SetIsFPSHudEnabled(true);
  const auto shown = Engine::GameObject::Create("Rate")->Add<ZunaHudFPS>();
  // A start of 2 lies beyond the right edge, so the display has to be pushed back until it ends at
  // the screen's width.
  shown->startPos = {2, 0.5f};
  Frames(20);
  EXPECT_EQ(shown->displayRect.Max().x, Engine::ScreenSize().x) << "it stays on the screen";
  const Vector2 corner = shown->displayRect.Min();
  // displayRect counts y from the top and pointers count it from the bottom, hence the
  // subtraction. The press lands 5 inside the corner; the move to -95 and 55 then drags the
  // display by -100 and 50.
  Engine::ThePointers().Press(1, {corner.x + 5, Engine::ScreenSize().y - corner.y - 5});
  Frames(1);
  Engine::ThePointers().Move(1, {corner.x - 95, Engine::ScreenSize().y - corner.y - 55});
  Frames(1);
  EXPECT_EQ(shown->displayRect.Min(), corner + (Vector2{-100, 50}));
}

}  // namespace
