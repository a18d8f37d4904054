/*
 * Draws a copy of a camera into a texture of its own, and only when Capture is called. The texture
 * gets the window's size at construction and keeps it.
 */
#include "kernel/util/CaptureCamera.h"

#include "engine/device/Window.h"
#include "engine/render/Camera.h"
#include "engine/render/RenderTexture.h"
#include "kernel/util/CameraUtils.h"

namespace Quillo {

CaptureCamera::CaptureCamera(const Engine::Ref<Engine::Camera>& camera)
    : _camera(camera ? CameraUtils::CloneCamera(camera) : CameraUtils::CloneMainCamera()),
      _texture(Engine::RenderTexture::Create(Engine::Window::Width(), Engine::Window::Height())) {
  _camera->SetEnabled(false);
  _camera->SetTargetTexture(_texture);
}

void CaptureCamera::Capture() { _camera->Render(); }

}  // namespace Quillo
