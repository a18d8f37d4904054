// Whoever moves something keeps the player's fingers off meanwhile. However that ends, it can go on afterwards.

#include "framework/TouchLock.h"
#include "tests/framework/PlayedGame.h"

using namespace Brisel;

namespace {

struct Mover : Engine::Component {
  Engine::Routine Move(float seconds, bool fails) {
    const TouchLock lock;
    co_await Engine::Seconds(seconds);
    if (fails) throw std::runtime_error("the item has no place");
  }
};

class Touch : public PlayedGame {
 protected:
  Touch() : PlayedGame((Engine::AllTypes().Add<Mover>("Test.Mover"), "Buttons")) {}
  static bool IsOpen() { return ZunaMainController::TouchEnable(); }

  const Engine::Ref<Mover> mover = Engine::GameObject::Create("Mover")->Add<Mover>();
};

TEST_F(Touch, OpensWhenTheLastLockIsGone) {
  mover->StartRoutine(mover->Move(0.2f, false));
  mover->StartRoutine(mover->Move(0.5f, false));
  EXPECT_FALSE(IsOpen());
  Frames(9);
  EXPECT_FALSE(IsOpen()) << "one of two is left";
  Frames(9);
  EXPECT_TRUE(IsOpen());
}

TEST_F(Touch, OpensAfterAnErrorAStopAndTheEndOfItsObject) {
  mover->StartRoutine(mover->Move(0.1f, true));
  Frames(5);
  EXPECT_TRUE(IsOpen());

  mover->StartRoutine(mover->Move(9, false));
  mover->StopAllRoutines();
  Frames(1);
  EXPECT_TRUE(IsOpen());

  mover->StartRoutine(mover->Move(9, false));
  EXPECT_FALSE(IsOpen());
  mover->Object().Destroy();
  Frames(1);
  EXPECT_TRUE(IsOpen());
}

TEST_F(Touch, StaysClosedWhileOneWantsItForLonger) {
  ZunaMainController::SetTouchEnable(false);
  mover->StartRoutine(mover->Move(0.1f, false));
  Frames(5);
  EXPECT_FALSE(IsOpen());
  TouchLock lock;
  ZunaMainController::SetTouchEnable(true);
  EXPECT_FALSE(IsOpen());
  lock.Open();
  lock.Open();
  EXPECT_TRUE(IsOpen());
}

}  // namespace
