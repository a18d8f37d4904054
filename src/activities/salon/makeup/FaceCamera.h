#pragma once

// How the player looks at one girl's face: the camera comes near and goes back, and the girl turns.

#include "engine/canvas/Gestures.h"
#include "engine/world/Transform.h"

namespace Game {

class FaceCamera {
 public:
  static Engine::Transform& Place();  // of the main camera

  static void FaceIt(Engine::Transform& girl);        // she turns to the camera
  static void MoveTo(const Engine::Vector3& target);  // the further, the longer
  static void Pinch(const Engine::PinchGesture& pinch, const Engine::Vector3& near, const Engine::Vector3& far);
  static void Turn(Engine::Transform& girl, const Engine::DragGesture& drag);  // not while she turns by herself
};

}  // namespace Game
