// Tween components as templates use them: by themselves, once, in loops, and many as one.

#include "engine/Engine.h"
#include "engine/canvas/Image.h"
#include "framework/tweens/Tweens.h"
#include "framework/tweens/ZunaTweenShowOrHide.h"
#include "tests/kernel/Play.h"

using namespace Brisel;

namespace {

struct Tweens : Play {
  Tweens() { Engine::StartEngine(); }

  static float Scale(const ZunaTweenBase& tween) { return tween.GetTransform().LocalScale().x; }

  // One that waits for a call and goes from 0 to 1 in ten frames.
  Engine::Ref<ZunaTweenScale> Growing() {
    const auto tween = Make<ZunaTweenScale>("Growing");
    tween->SetEnabled(false);
    tween->startAutomatically = false;
    tween->scaleRange = {{0, 0, 0}, {1, 1, 1}};
    tween->tweenTime = 1 / 3.0f;
    tween->SetEnabled(true);
    return tween;
  }
};

TEST_F(Tweens, PulsesByItselfAlsoInAPauseAndStopsWhereItIsSwitchedOff) {
  world->SetTimeScale(0);
  const auto pulse = Make<ZunaTweenScale>("Pulse");
  for (const float size : {1.1f, 1.0f, 1.1f}) {
    Frames(9);
    EXPECT_NEAR(Scale(*pulse), size, 0.02f);
  }
  Frames(5);
  pulse->SetEnabled(false);
  const float stopped = Scale(*pulse);
  Frames(5);
  EXPECT_EQ(Scale(*pulse), stopped);
}

TEST_F(Tweens, CallsItsEndActionOnceWhateverTheLoops) {
  struct Case {
    const char* name;
    std::function<void(ZunaTweenBase&, ZunaTweenBase::Action)> start;
    int frames;
    float end;
  };
  const Case cases[] = {
      {"stays", [](auto& tween, auto end) { tween.TweenOnce(false, false, end); }, 10, 1},
      {"jumps back", [](auto& tween, auto end) { tween.TweenOnce(false, true, end); }, 10, 0},
      {"there, back and there", [](auto& tween, auto end) { tween.TweenLoop(false, 3, true, end); }, 30, 1},
      {"three times there", [](auto& tween, auto end) { tween.TweenLoop(false, 3, false, end); }, 30, 1},
      {"no loop is one run", [](auto& tween, auto end) { tween.TweenLoop(false, 0, true, end); }, 10, 1},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.name);
    const auto tween = Growing();
    int ends = 0, dropped = 0;
    tween->TweenOnce(false, false, [&] { ++dropped; });
    each.start(*tween, [&] { ++ends; });
    Frames(each.frames - 3);
    EXPECT_EQ(ends, 0);
    Frames(20);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(dropped, 0);
    EXPECT_EQ(Scale(*tween), each.end);
  }
  int ends = 0;
  const auto nothing = Make<ZunaTweenAlpha>("Nothing to see");
  EXPECT_FALSE(nothing->TweenOnce(false, false, [&] { ++ends; }));
  EXPECT_EQ(ends, 1);
}

TEST_F(Tweens, AppearsAndDisappearsAsOne) {
  const auto card = Engine::GameObject::CreateRect("Card");
  card->SetActive(false);
  card->Add<Engine::Image>();
  card->Add<ZunaTweenAlpha>();
  card->Add<ZunaTweenScale>();
  const auto entity = card->Add<ZunaTweenShowOrHide>();
  card->SetActive(true);
  Frames(1);
  EXPECT_EQ(card->Get<Engine::Image>()->Alpha(), 0);
  std::string told;
  entity->Show([&] { told += "shown "; });
  Frames(4);
  EXPECT_FALSE(entity->IsShowed() || entity->IsHided());
  const float half = card->Get<Engine::Image>()->Alpha();
  entity->Hide([&] { told += "hidden "; });
  Frames(1);
  EXPECT_LE(card->Get<Engine::Image>()->Alpha(), half);
  Frames(12);
  EXPECT_EQ(told, "hidden ") << "the interrupted show says nothing";
  entity->Show([&] { told += "shown "; });
  Frames(12);
  entity->Show([&] { told += "still "; });
  EXPECT_EQ(told, "hidden shown still ");
  EXPECT_EQ(card->Get<Engine::Image>()->Alpha(), 1);
}

}  // namespace
