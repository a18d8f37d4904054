#pragma once

#include "engine/render/Camera.h"
#include "engine/world/Transform.h"

namespace Quillo {

// How the camera of a scene may be moved.
struct CameraMovementData : Engine::Component {
  Engine::Ref<Engine::Camera> contentCamera;
  Engine::Ref<Engine::Transform> cameraTransform;
  bool allowHorizontalMove = false;
  bool allowVerticalMove = false;

  void Fields(Engine::Archive& fields) override {
    fields("contentCamera", contentCamera)("cameraTransform", cameraTransform);
    fields("allowHorizontalMove", allowHorizontalMove)("allowVerticalMove", allowVerticalMove);
  }
};

}  // namespace Quillo
