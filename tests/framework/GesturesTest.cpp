// The player's fingers on the scene: who hears of which gesture, and when nobody does.

#include "framework/audio/ZunaAudioID.h"
#include "framework/gestures/ZunaFingerGestureController.h"
#include "tests/framework/PlayedGame.h"

using namespace Brisel;

namespace {

// Turns the gesture signals of a played scene into one line of text, so a test compares which
// gestures arrived and in what order. The listeners are added once the base class has loaded the
// scene, and they append to told for the whole test. Fingers are driven by a played script or
// straight through the pointers. The text grows until somebody empties it, so a test that wants
// the next gesture alone has to clear it first.
class Gestures : public PlayedGame {
 protected:
  Gestures() : PlayedGame("Buttons") {
    Note<TapGestureSignal>("tap ");
    Note<SwipeGestureSignal>("swipe ");
    Note<DownEventSignal>("down ");
    Note<UpEventSignal>("up ");
    NotePhases<DragGestureSignal>("drag");
    NotePhases<TwoFingerDragGestureSignal>("drag of two");
    NotePhases<PinchGestureSignal>("pinch");
    NotePhases<TwistGestureSignal>("twist");
  }

  template <class Signal>
  void Note(const std::string& name) {
    ZunaRoot::GetInstance<Signal>()->Add(&*ZunaMainController::Instance, [=, this](const auto&) { told += name; });
  }
  template <class Signal>
  void NotePhases(const std::string& name) {
    ZunaRoot::GetInstance<Signal>()->Add(&*ZunaMainController::Instance, [=, this](const auto& gesture) {
      // Phases in between add no word, so a drag reads the same however many frames it lasts.
      if (gesture.phase == Engine::GesturePhase::Started) told += name + " begins ";
      if (gesture.phase == Engine::GesturePhase::Ended) told += name + " ends ";
    });
  }

  std::string Tapped() {
    EXPECT_EQ(Play("press 300 300\n release\n wait 0.1"), "");
    return std::exchange(told, {});
  }

  std::string told;
};

TEST_F(Gestures, ReachTheSceneByTheirKind) {
  EXPECT_EQ(Tapped(), "down tap up ");
  EXPECT_EQ(Play("press 300 300\n move 500 300 3\n release\n wait 0.1"), "");
  EXPECT_EQ(std::exchange(told, {}), "down drag begins drag ends up ");

  Engine::ThePointers().Press(1, {300, 300});
  Engine::ThePointers().Press(2, {400, 300});
  Frames(1);
  // Both fingers move by the same way and stay 100 apart, which makes this a drag of two and
  // neither a pinch nor a twist.
  for (float way = 10; way < 200; way += 10) {
    Engine::ThePointers().Move(1, {300, 300 + way});
    Engine::ThePointers().Move(2, {400, 300 + way});
    Frames(1);
  }
  Engine::ThePointers().CancelAll();
  Frames(2);
  EXPECT_EQ(told, "down down drag of two begins drag of two ends up up ");
}

TEST_F(Gestures, AreSilentWhileTheSceneMayNotBeTouched) {
  const auto fingers = ZunaMainController::FingerControl();
  const auto enable = ZunaRoot::GetInstance<EnableFingerGestureSignal>();

  enable->Dispatch(false);
  EXPECT_EQ(Tapped(), "");
  enable->Dispatch(true);
  EXPECT_NE(Tapped(), "");

  ZunaMainController::SetTouchEnable(false);
  EXPECT_EQ(Tapped(), "");
  fingers->ForceEnable = true;
  EXPECT_NE(Tapped(), "");
  fingers->ForceEnable = false;
  ZunaMainController::SetTouchEnable(true);

  EXPECT_EQ(Play("press 300 300\n move 400 300 0.5"), "");
  ZunaMainController::ShowPopup("native/PermissionAlert", Quillo::IModalMaskType::Masked, Game::ZunaAudioID::None);
  // Drops the down and the begin of the drag told so far, so that what follows the popup is
  // compared alone.
  told.clear();
  EXPECT_EQ(Play("move 500 300 0.5\n release\n wait 0.1"), "");
  EXPECT_EQ(told, "") << "a drag ends for the scene when a popup opens";
  EXPECT_EQ(Tapped(), "");
}

}  // namespace
