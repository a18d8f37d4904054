/*
 * Lets the old scene's main camera draw into a texture as the transition out starts, and lays that
 * picture over the screen.
 */
#include "ui/scenes/SceneCrossfade.h"

#include "engine/canvas/Overlay.h"
#include "engine/device/Window.h"
#include "engine/render/Camera.h"
#include "engine/render/RenderTexture.h"

namespace Quillo {

void SceneCrossfade::OnActivate() {
  _targetTexture = Engine::RenderTexture::Create(Engine::Window::Width(), Engine::Window::Height());
  SceneTransition::OnActivate();
}

void SceneCrossfade::OnStartTransitionOut() {
  if (const auto camera = Engine::Camera::Main()) camera->SetTargetTexture(_targetTexture);
}

void SceneCrossfade::LateEachFrame() {
  if (GetStage() == Stage::Inactive || GetStage() == Stage::Done) return;
  // Outside the In stage the picture is opaque, so what is drawn beneath it stays hidden.
  const float alpha = GetStage() == Stage::In ? Progress() : 1;
  Engine::Overlay::Picture(Engine::Overlay::Screen(), _targetTexture, {1, 1, 1, alpha});
}

}  // namespace Quillo
