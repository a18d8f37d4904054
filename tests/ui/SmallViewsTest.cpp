// Small parts that templates may use: what gives way under a finger, makes room for a banner, feels a swipe.

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/device/Device.h"
#include "engine/device/Window.h"
#include "engine/motion/Animator.h"
#include "engine/world/Transform.h"
#include "kernel/signals/ViewSignals.h"
#include "services/IBannerAds.h"
#include "services/PublishingSignals.h"
#include "tests/ui/UiWorld.h"
#include "ui/views/AdjustToBannersHeightView.h"
#include "ui/views/ButtonScaleEffect.h"
#include "ui/views/CircularProgressBar.h"
#include "ui/views/GestureController.h"

namespace Quillo {
namespace {

using Engine::GameObject;
using Engine::Make;
using Engine::Ref;

// Tests small view components one at a time, each on an object made for the purpose. Banner stands
// in for the advertising service, so a test can say whether a banner shows and then send the
// matching signal. The other tests call pointer handlers or move a simulated finger, step frames
// and read the result from the transform, animator or image. Device settings are shared by the
// whole program, so the fixture copies them first and puts them back at the end.
struct Banner : Engine::Shared, IBannerAds {
  bool shows = false;
  bool IsShowing() const override { return shows; }
  Ref<Engine::Promise<>> Show() override { return nullptr; }
  Ref<Engine::Promise<>> Hide() override { return nullptr; }
  bool IsAlignedToTop() override { return false; }
  float GetAdHeight() override { return 0; }
  // A fraction of the window height. With a window 1000 high the shelf rises by 100, from y 2 to
  // 102.
  float GetAdHeightInPercentage() override { return 0.1f; }
  bool IsActive() override { return true; }
};

struct SmallViewsTest : UiWorld {
  // The swipe test changes the platform, which would otherwise carry over into later tests.
  ~SmallViewsTest() override { Engine::TheDevice() = device; }
  const Engine::Device device = Engine::TheDevice();
};

TEST_F(SmallViewsTest, AButtonGivesWayForTenFramesAndComesBackFromWhereItIs) {
  const auto button = GameObject::Create("button")->Add<ButtonScaleEffect>();
  const auto scale = [&] { return button->GetTransform().LocalScale().x; };
  button->OnPointerDown(nullptr);
  // Nine frames are not enough to arrive at 0.85; the tenth gets there exactly.
  Frames(9);
  EXPECT_GT(scale(), 0.85f);
  Frame();
  EXPECT_FLOAT_EQ(scale(), 0.85f);
  button->OnPointerUp(nullptr);
  Frames(3);
  const float onTheWay = scale();
  // Three frames after the release the scale is strictly between pressed and full size, so it
  // neither jumps back nor stays put.
  EXPECT_TRUE(0.85f < onTheWay && onTheWay < 1);
  button->OnPointerDown(nullptr);
  button->Object().SetActive(false);
  // Switching the object off in the middle of a press restores full size at once, without a frame,
  // so it does not reappear shrunken.
  EXPECT_EQ(scale(), 1);
}

TEST_F(SmallViewsTest, ABannerLiftsWhatStandsAboveIt) {
  const auto banner = Engine::Make<Banner>();
  // Bound before the view is added, so that the view is given this banner.
  context->Rebind<IBannerAds>().ToValue(banner).CrossContext();
  const auto object = GameObject::Create("shelf");
  object->GetTransform().SetPosition({1, 2, 3});
  object->Add<AdjustToBannersHeightView>();
  Frame();
  // The flag changes before the signal goes out, so a view that asks the service on hearing the
  // signal gets the new answer.
  banner->shows = true;
  context->GetInstance<BannerAdsShownSignal>()->Dispatch();
  EXPECT_EQ(object->GetTransform().Position(),
            Engine::Vector3(1, 2 + 0.1f * static_cast<float>(Engine::Window::Height()), 3));
  banner->shows = false;
  context->GetInstance<BannerAdsHiddenSignal>()->Dispatch();
  // The shelf returns to exactly where it was, so repeated banners cannot make it drift.
  EXPECT_EQ(object->GetTransform().Position(), Engine::Vector3(1, 2, 3));
}

TEST_F(SmallViewsTest, APanelMovesWithinItsScreen) {
  context->GetInstance<InnerPopUpHideHudElementsSignal>()->Add(
      &*application, [](bool hide) { lines.push_back(hide ? "hide the rest" : "show the rest"); });
  const auto panel = Engine::Instantiate(Engine::LoadResource<GameObject>("popups/Panel"));
  const struct {
    const char* call;
    const char* state;
    const char* told;
  } steps[] = {{"OpenPanel", "in", "hide the rest"}, {"ClosePanel", "out", "show the rest"}};
  for (const auto& step : steps) {
    lines.clear();
    // The method is called by its name, as text, so renaming it in the panel's class breaks this
    // without a compile error.
    panel->Call(step.call);
    Frames(2);
    EXPECT_EQ(panel->Get<Engine::Animator>()->State(), step.state);
    // One side is made a std::string so that the texts are compared and not the pointers.
    EXPECT_EQ(panel->Child("Shade")->IsActive(), step.state == std::string("in"));
    EXPECT_EQ(Taken(), std::vector<std::string>{step.told});
  }
}

TEST_F(SmallViewsTest, APressIsOneSwipeAtMost) {
  const auto swipes = GameObject::Create("swipes")->Add<GestureController>();
  int count = 0;
  swipes->OnSwipeEvent.Add(&*swipes, [&] { ++count; });
  // The same moves must count alike on a phone and on a desktop.
  for (const auto platform : {Engine::Platform::Android, Engine::Platform::LinuxPlayer}) {
    Engine::TheDevice().platform = platform;
    count = 0;
    Tap({100, 100});
    EXPECT_EQ(count, 0) << "a tap is none";
    // The second press shows that a release makes the controller ready for another swipe.
    for (int press = 1; press <= 2; ++press) {
      Engine::ThePointers().Press(1, {100, 100});
      // Moves to 110, 120, 130 and 140, a frame apart, and lets go at 150. However many of these
      // moves would do for a swipe, the press counts once.
      for (float x = 110; x < 150; x += 10) {
        Frame();
        Engine::ThePointers().Move(1, {x, 100});
      }
      Engine::ThePointers().Release(1, {150, 100});
      Frames(2);
      EXPECT_EQ(count, press);
    }
  }
}

TEST_F(SmallViewsTest, TheRingEmptiesAndFillsAgain) {
  const auto canvas = GameObject::CreateRect("canvas");
  canvas->Add<Engine::Canvas>();
  const auto ring = GameObject::CreateRect("ring", &canvas->GetTransform())->Add<Engine::Image>();
  ring->SetFillFrom(Engine::FillFrom::Clock);
  const auto bar = ring->Object().Add<CircularProgressBar>();
  bar->SetFront(ring);
  // After 80 frames the ring is almost empty. Another 45 see it filling again, now in the opposite
  // direction, so the fill origin has to flip at the turn.
  Frames(80);
  EXPECT_LT(ring->FillAmount(), 0.1f);
  Frames(45);
  EXPECT_GT(ring->FillAmount(), 0.3f);
  EXPECT_EQ(ring->GetFillFrom(), Engine::FillFrom::CounterClock);
}

}  // namespace
}  // namespace Quillo
