/*
 * Answers whether input is over the interface, turns the pointer's position into a place in the
 * world, and brings angles into range.
 */
#include "kernel/util/TouchUtils.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/EventSystem.h"
#include "engine/canvas/PointerInput.h"
#include "engine/render/Camera.h"
#include "engine/world/Transform.h"

namespace Quillo {

bool TouchUtils::IsTouchingUI() {
  const Engine::EventSystem& events = Engine::TheEventSystem();
  return events.IsOverInterface() || std::ranges::any_of(Engine::ThePointers().Fingers(), [&](const auto& finger) {
           return events.IsOverInterface(finger.number);
         });
}

Engine::Vector3 TouchUtils::TouchPointToWorldPoint(const Engine::Camera& contentCamera) {
  const Engine::Vector2 point = Engine::ThePointers().Position();
  // The depth is the camera's distance from the plane z = 0: a camera at z = -10 passes 10.
  return contentCamera.ScreenToWorld({point.x, point.y, std::abs(contentCamera.GetTransform().Position().z)});
}

// 725 becomes 365 and then 5; exactly 360 or -360 stays as it is.
float GeomUtils::ClampDegrees(float angle) {
  while (angle > 360) angle -= 360;
  while (angle < -360) angle += 360;
  return angle;
}

}  // namespace Quillo
