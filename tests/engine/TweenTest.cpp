// Tweens over real frames: exact ends and moments, who wins, what cancelling and dying leave behind.

#include "engine/canvas/RectTransform.h"
#include "engine/motion/BezierPath.h"
#include "engine/motion/Tinted.h"
#include "engine/motion/Tween.h"
#include "tests/engine/EngineTest.h"

using namespace Engine;

namespace {

struct Paint : Component, Tinted {
  Color color;
  Color GetColor() const override { return color; }
  void SetColor(const Color& next) override { color = next; }
};

class TweenTest : public EngineTest {
 protected:
  Vector3 Place() const { return object->GetTransform().LocalPosition(); }

  Ref<GameObject> object = GameObject::Create("it");
};

struct Waiter : Component {
  std::int64_t ended = 0;
  Routine Wait(float seconds) {
    co_await Seconds(seconds);
    ended = TheWorld().GetClock().frame;
  }
};

TEST_F(TweenTest, EndsExactlyAndWithAnEqualWait) {
  for (const float seconds : {0.0f, 0.1f, 0.15f, 0.3f, 0.5f, 1.2f}) {
    std::int64_t ended = 0;
    const auto waiter = object->Add<Waiter>();
    Tween::Move(object, {0.1f, 0.7f, 3}, seconds).Ease(Ease::OutBack).Then([&] {
      ended = world.GetClock().frame;
      EXPECT_EQ(Place(), Vector3(0.1f, 0.7f, 3));
    });
    waiter->StartRoutine(waiter->Wait(seconds));
    object->GetTransform().SetLocalPosition({5, 5, 5});  // it starts from what is there at its first step
    Frames(40);
    EXPECT_EQ(ended, waiter->ended) << seconds;
    EXPECT_FALSE(Tween::IsRunning(object));
  }
}

TEST_F(TweenTest, MovesOnlyItsOwnCoordinateAndTheLaterOneWins) {
  Tween::MoveLocalX(object, 10, 1);
  Tween::MoveLocalY(object, 20, 1);
  Tween::MoveLocal(object, {-10, -10, 4}, 0.5f);
  Frames(15);
  EXPECT_EQ(Place(), Vector3(-10, -10, 4));
  Frames(15);
  EXPECT_EQ(Place(), Vector3(10, 20, 4));
}

TEST_F(TweenTest, TurnsTheShortWay) {
  const struct {
    float from, to, half;
  } cases[] = {{350, 10, 0}, {10, 350, 0}, {0, 180, 90}, {180, 0, 90}, {0, -180, 270}, {0, 720, 0}, {90, -180, 135}};
  for (const auto& each : cases) {
    object->GetTransform().SetLocalAngles({0, each.from, 0});
    Tween::Rotate(object, {0, each.to, 0}, 0.2f);
    Frames(3);
    const float angle = object->GetTransform().Angles().y;
    EXPECT_NEAR(std::remainder(angle - each.half, 360.0f), 0, 0.01f) << each.from << " to " << each.to;
    Frames(3);
  }
  // Past the pole an angle reads back otherwise, yet it goes on.
  object->GetTransform().SetLocalAngles({});
  Tween::RotateX(object, 170, 0.2f);
  Frames(6);
  EXPECT_NEAR(object->GetTransform().Forward().z, std::cos(170 * Radians), 1e-4f);
}

TEST_F(TweenTest, LoopsComeBackAndKeepTheirTime) {
  int ends = 0;
  Tween::MoveLocalX(object, 3, 0.1f).PingPong(2).Then([&] { ++ends; });
  std::vector<float> seen;
  for (int i = 0; i < 12; ++i) {
    Frames(1);
    seen.push_back(std::round(Place().x));
  }
  EXPECT_EQ(seen, (std::vector<float>{1, 2, 3, 2, 1, 0, 1, 2, 3, 2, 1, 0}));
  EXPECT_EQ(ends, 1);
  Tween::MoveLocalX(object, 3, 0.1f).Loop(2);
  Frames(4);
  EXPECT_NEAR(Place().x, 1, 1e-5f);
  Frames(2);
  EXPECT_EQ(Place().x, 3);
}

TEST_F(TweenTest, StandsStillWithTheClockUnlessUnscaled) {
  world.SetTimeScale(0);
  Tween::MoveLocalX(object, 1, 0.1f);
  Tween::MoveLocalY(object, 1, 0.1f).Unscaled();
  Frames(10);
  EXPECT_EQ(Place(), Vector3(0, 1, 0));
}

TEST_F(TweenTest, CompletionsMayCancelStartAndDestroy) {
  std::string told;
  const Tween kept = Tween::MoveLocalX(object, 1, 1).Then([&] { told += "kept "; });
  Tween::MoveLocalY(object, 1, 0.1f).Then([&] {
    Tween::Cancel(object, kept.Id());
    Tween::Cancel(object, -1);
    told += "first ";
    Tween::MoveLocalY(object, 2, 0).Then([&] {
      told += "second ";
      Tween::MoveLocalZ(object, 1, 0.1f).Then([&] { told += "never "; });
      object->Destroy();
    });
  });
  Frames(2);
  EXPECT_TRUE(kept.IsRunning());
  Frames(40);
  EXPECT_EQ(told, "first second ");
  EXPECT_FALSE(kept.IsRunning());
}

TEST_F(TweenTest, GoesOnWhileInactiveAndOutlivesAFailingCallback) {
  object->SetActive(false);
  const Ref<GameObject> none;
  int steps = 0;
  Tween::Value(object, 0, 1, 1, [&](float) { ++steps, none->SetActive(true); });
  Tween::Scale(object, {2, 2, 2}, 0.1f);
  Frames(5);
  EXPECT_EQ(steps, 1);
  EXPECT_EQ(object->GetTransform().LocalScale(), Vector3(2, 2, 2));
}

TEST_F(TweenTest, FadesWhatHasAColour) {
  EXPECT_FALSE(Tween::Alpha(object, 0, 1));
  const auto paint = object->Add<Paint>();
  Tween::Color(object, {0, 0.5f, 1, 1}, 0.1f);
  Tween::Alpha(object, 0.25f, 0.1f);
  Frames(3);
  EXPECT_EQ(paint->color, (Color{0, 0.5f, 1, 0.25f}));
  Tween::Alpha(object, 1, 0.1f);
  paint->Destroy();
  Frames(3);
  EXPECT_FALSE(Tween::IsRunning(object));
}

TEST_F(TweenTest, PassesAPathAtAnEvenSpeedAndFacesIt) {
  // Control points at the ends make a curve slow there; a second, longer curve turns to the side.
  const std::vector<Vector3> points = {{0, 0, 0}, {0, 0, 2}, {0, 0, 0}, {0, 0, 2},
                                       {0, 0, 2}, {6, 0, 2}, {0, 0, 2}, {6, 0, 2}};
  EXPECT_NEAR(BezierPath(points).Length(), 8, 1e-4f);
  Tween::MoveAlong(object, points, 0.8f).FacePath();
  Frames(3);
  EXPECT_NEAR(Distance(Place(), {0, 0, 1}), 0, 0.01f);
  Frames(12);
  EXPECT_NEAR(Distance(Place(), {3, 0, 2}), 0, 0.02f);
  EXPECT_NEAR(object->GetTransform().Angles().y, 90, 0.01f);
  Frames(9);
  EXPECT_EQ(Place(), Vector3(6, 0, 2));
  EXPECT_THROW(Tween::MoveAlong(object, {{1, 2, 3}}, 1), std::invalid_argument);

  Tween::MoveAlong(object, {{6, 0, 2}, {0, 0, 2}, {6, 0, 2}, {0, 0, 2}}, 1).FacePath(0.4f);  // back where it came from
  Frames(6);
  EXPECT_NEAR(std::abs(std::remainder(object->GetTransform().Angles().y - 90, 360.f)), 90, 45);  // on its way
  Frames(7);
  EXPECT_NEAR(object->GetTransform().Angles().y, 270, 0.01f);
}

TEST(EaseTest, CurvesMeetTheirEnds) {
  for (int ease = 1; ease <= 32; ++ease) {
    const auto at = [&](float part) { return Curve(static_cast<Ease>(ease), part); };
    EXPECT_NEAR(at(0.0001f), 0, 0.02f) << NameOf(static_cast<Ease>(ease));
    EXPECT_NEAR(at(0.9999f), 1, 0.02f) << NameOf(static_cast<Ease>(ease));
    EXPECT_EQ(at(1), 1);
    for (float part = 0.01f; part < 1; part += 0.01f) EXPECT_LT(std::abs(at(part) - at(part - 0.01f)), 0.25f) << ease;
  }
  EXPECT_GT(Curve(Ease::OutBack, 0.6f), 1.05f);
  EXPECT_LT(Curve(Ease::InBack, 0.4f), -0.05f);
  EXPECT_GT(Curve(Ease::OutElastic, 0.1f), 1);
  EXPECT_EQ(ParseEnum<Ease>("OutBack"), Ease::OutBack);
}

}  // namespace
