#pragma once

#include "engine/canvas/PointerInput.h"
#include "engine/wiring/Event.h"
#include "engine/wiring/View.h"

namespace Quillo {

// Tells of a swipe: a finger that has moved far enough. On phones it counts when the finger is lifted, with a mouse as
// soon as it is far enough, once a press.
class GestureController : public Engine::View {
 public:
  Engine::Event<> OnSwipeEvent;

  void Reset() { _isDrag = false; }
  void OnTouchBegin(const Engine::Vector3& position) { _firstTouchPos = position; }
  void OnTouchEnd(const Engine::Vector3&) { _isDrag = false; }

  void WhenStarted() override;
  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void FollowMouse(const Engine::Finger& finger);
  void FollowTouch(const Engine::Finger& finger);
  void OnSwipe();

  float dragThreshold = 0.05f;  // pixels
  Engine::Vector3 _firstTouchPos;
  bool _isDrag = false;
};

}  // namespace Quillo
