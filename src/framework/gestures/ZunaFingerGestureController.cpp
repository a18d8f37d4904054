#include "framework/gestures/ZunaFingerGestureController.h"

#include "framework/ZunaMainController.h"
#include "kernel/services/IModalityManager.h"

namespace Brisel {

void ZunaFingerGestureController::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(tapGestureSignal, dragGestureSignal, pinchGestureSignal, swipeGestureSignal, twoFingerDragGestureSignal);
  from.Into(twistGestureSignal, m_DownSingal, m_UpSingal, enableGestureController, modalityManager);
}

bool ZunaFingerGestureController::EnableGesture() const {
  if (ForceEnable) return true;
  return m_EnableGestures && !modalityManager->IsModalPresent() && ZunaMainController::TouchEnable();
}

void ZunaFingerGestureController::AddRecognizers() {
  Engine::GameObject& object = Object();
  mTapRecognizer = object.Add<Engine::TapRecognizer>();
  mSwipeRecognizer = object.Add<Engine::SwipeRecognizer>();
  mDragRecognizer = object.Add<Engine::DragRecognizer>();
  mTwoFingerDragRecognizer = object.Add<Engine::DragRecognizer>();
  mTwoFingerDragRecognizer->SetFingers(2);
  mPinchRecognizer = object.Add<Engine::PinchRecognizer>();
  mTwistRecognizer = object.Add<Engine::TwistRecognizer>();
  mFingeDown = object.Add<Engine::FingerDownDetector>();
  mFingeUp = object.Add<Engine::FingerUpDetector>();
}

void ZunaFingerGestureController::OnRegister() {
  GameView::OnRegister();
  enableGestureController->Add(this, &ZunaFingerGestureController::EnableGestureSignalEvent);
  AddRecognizers();
  mTapRecognizer->onGesture.Add(this, &ZunaFingerGestureController::OnSceneTap);
  mDragRecognizer->onGesture.Add(this, &ZunaFingerGestureController::OnSceneDrag);
  mPinchRecognizer->onGesture.Add(this, &ZunaFingerGestureController::OnScenePinch);
  mSwipeRecognizer->onGesture.Add(this, &ZunaFingerGestureController::OnSceneSwipe);
  mTwoFingerDragRecognizer->onGesture.Add(this, &ZunaFingerGestureController::OnSceneTwoFingerDrag);
  mTwistRecognizer->onGesture.Add(this, &ZunaFingerGestureController::OnSceneTwist);
  mFingeDown->onFingerDown.Add(this, &ZunaFingerGestureController::OnSceneDown);
  mFingeUp->onFingerUp.Add(this, &ZunaFingerGestureController::OnSceneUp);
}

void ZunaFingerGestureController::OnUnRegister() {
  enableGestureController->Remove(this, &ZunaFingerGestureController::EnableGestureSignalEvent);
  mTapRecognizer->onGesture.Remove(this, &ZunaFingerGestureController::OnSceneTap);
  mDragRecognizer->onGesture.Remove(this, &ZunaFingerGestureController::OnSceneDrag);
  mPinchRecognizer->onGesture.Remove(this, &ZunaFingerGestureController::OnScenePinch);
  mSwipeRecognizer->onGesture.Remove(this, &ZunaFingerGestureController::OnSceneSwipe);
  mTwoFingerDragRecognizer->onGesture.Remove(this, &ZunaFingerGestureController::OnSceneTwoFingerDrag);
  mTwistRecognizer->onGesture.Remove(this, &ZunaFingerGestureController::OnSceneTwist);
  mFingeDown->onFingerDown.Remove(this, &ZunaFingerGestureController::OnSceneDown);
  mFingeUp->onFingerUp.Remove(this, &ZunaFingerGestureController::OnSceneUp);
  GameView::OnUnRegister();
}

}  // namespace Brisel
