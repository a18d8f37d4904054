#pragma once

#include "engine/values/Vector.h"

namespace Engine {
class Camera;
}

namespace Quillo {

struct TouchUtils {
  static bool IsTouchingUI();  // the pointer or a finger is over an element of the interface
  static Engine::Vector3 TouchPointToWorldPoint(const Engine::Camera& contentCamera);
};

struct GeomUtils {
  static float ClampDegrees(float angle);  // by whole turns to -360 .. 360
};

}  // namespace Quillo
