#pragma once

#include "engine/world/Ref.h"

namespace Engine {
class Camera;
class RenderTexture;
}  // namespace Engine

namespace Quillo {

// Keeps what a camera sees at one moment in a texture as large as the screen.
class CaptureCamera : public Engine::Shared {
 public:
  explicit CaptureCamera(const Engine::Ref<Engine::Camera>& camera);  // none is the main one

  const Engine::Ref<Engine::RenderTexture>& Texture() const { return _texture; }
  void Capture();

 private:
  Engine::Ref<Engine::Camera> _camera;  // a switched-off copy
  Engine::Ref<Engine::RenderTexture> _texture;
};

}  // namespace Quillo
