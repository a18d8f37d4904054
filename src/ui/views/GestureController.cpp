#include "ui/views/GestureController.h"

#include <cmath>

#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/values/Format.h"

namespace Quillo {
namespace {

std::string Text(Engine::Vector2 place) { return Engine::Format("({0:F1}, {1:F1}, 0.0)", place.x, place.y); }

bool IsPhone() {
  const Engine::Platform platform = Engine::TheDevice().platform;
  return platform == Engine::Platform::Android || platform == Engine::Platform::Ios;
}

}  // namespace

void GestureController::WhenStarted() {
  View::WhenStarted();
  Reset();
}

void GestureController::EachFrame() {
  View::EachFrame();
  for (const Engine::Finger& finger : std::vector(Engine::ThePointers().Fingers()))
    IsPhone() ? FollowTouch(finger) : FollowMouse(finger);
}

void GestureController::FollowMouse(const Engine::Finger& finger) {
  if (finger.down) OnTouchBegin(finger.position);
  if (finger.up) return Reset();
  if (_isDrag || Distance(finger.position, Engine::Vector2(_firstTouchPos)) <= dragThreshold) return;
  _isDrag = true;
  Engine::Log("GestureController.OnBeginDrag");
  OnSwipe();
}

void GestureController::FollowTouch(const Engine::Finger& finger) {
  if (!finger.up) return;
  Engine::Log("Last touch pos: " + Text(finger.position) + " , first touch pos: " + Text(finger.start));
  const Engine::Vector2 way = finger.position - finger.start;
  if (std::abs(way.x) <= dragThreshold && std::abs(way.y) <= dragThreshold) return;
  Engine::Log("Gesture Controller : Swipe Detected");
  OnSwipe();
}

void GestureController::OnSwipe() {
  Engine::Log("Swipe detected");
  OnSwipeEvent.Raise();
}

void GestureController::Fields(Engine::Archive& fields) {
  View::Fields(fields);
  fields("dragThreshold", dragThreshold);
}

}  // namespace Quillo
