#pragma once

// Recognises gestures on the whole screen and tells the scenes of them, as long as they may hear it. It belongs to the
// main controller and lives for the whole run.

#include "framework/gestures/GestureSignals.h"
#include "ui/views/GameView.h"

namespace Quillo {
class IModalityManager;
}

namespace Brisel {

class ZunaFingerGestureController : public Quillo::GameView {
 public:
  bool ForceEnable = false;  // whatever else holds

  bool EnableGesture() const;
  void EnableGestureSignalEvent(bool pEnable) { m_EnableGestures = pEnable; }

  void OnSceneTap(Engine::TapGesture gesture) { Send(tapGestureSignal, gesture); }
  void OnSceneDrag(Engine::DragGesture gesture) { Send(dragGestureSignal, gesture); }
  void OnScenePinch(Engine::PinchGesture gesture) { Send(pinchGestureSignal, gesture); }
  void OnSceneSwipe(Engine::SwipeGesture gesture) { Send(swipeGestureSignal, gesture); }
  void OnSceneTwoFingerDrag(Engine::DragGesture gesture) { Send(twoFingerDragGestureSignal, gesture); }
  void OnSceneTwist(Engine::TwistGesture gesture) { Send(twistGestureSignal, gesture); }
  void OnSceneDown(Engine::FingerEvent event) { Send(m_DownSingal, event); }
  void OnSceneUp(Engine::FingerEvent event) { Send(m_UpSingal, event); }

  void Wire(Engine::Injector& from) override;
  void OnRegister() override;
  void OnUnRegister() override;

 private:
  template <class Signal, class Gesture>
  void Send(const Engine::Ref<Signal>& signal, const Gesture& gesture) {
    if (EnableGesture()) signal->Dispatch(gesture);
  }
  void AddRecognizers();

  Engine::Ref<Engine::TapRecognizer> mTapRecognizer;
  Engine::Ref<Engine::DragRecognizer> mDragRecognizer;
  Engine::Ref<Engine::DragRecognizer> mTwoFingerDragRecognizer;
  Engine::Ref<Engine::PinchRecognizer> mPinchRecognizer;
  Engine::Ref<Engine::SwipeRecognizer> mSwipeRecognizer;
  Engine::Ref<Engine::TwistRecognizer> mTwistRecognizer;
  Engine::Ref<Engine::FingerDownDetector> mFingeDown;
  Engine::Ref<Engine::FingerUpDetector> mFingeUp;

  Engine::Ref<TapGestureSignal> tapGestureSignal;
  Engine::Ref<DragGestureSignal> dragGestureSignal;
  Engine::Ref<PinchGestureSignal> pinchGestureSignal;
  Engine::Ref<SwipeGestureSignal> swipeGestureSignal;
  Engine::Ref<TwoFingerDragGestureSignal> twoFingerDragGestureSignal;
  Engine::Ref<TwistGestureSignal> twistGestureSignal;
  Engine::Ref<DownEventSignal> m_DownSingal;
  Engine::Ref<UpEventSignal> m_UpSingal;
  Engine::Ref<EnableFingerGestureSignal> enableGestureController;
  Engine::Ref<Quillo::IModalityManager> modalityManager;
  bool m_EnableGestures = true;
};

}  // namespace Brisel
