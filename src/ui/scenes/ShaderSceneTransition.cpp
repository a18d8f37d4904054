#include "ui/scenes/ShaderSceneTransition.h"

#include "engine/device/Window.h"
#include "engine/render/Camera.h"
#include "engine/render/Material.h"
#include "engine/render/RenderTexture.h"
#include "engine/world/World.h"
#include "kernel/util/CameraUtils.h"
#include "kernel/util/ShaderProcessor.h"

namespace Quillo {

using Engine::Camera;
using Engine::Ref;

void ShaderSceneTransition::OnStartTransitionOut() {
  if (!material) return;
  _oldSceneTexture = Engine::RenderTexture::Create(Engine::Window::Width(), Engine::Window::Height());
  _clonedCameras = CameraUtils::CloneCameras(Camera::All());
  for (const Ref<Camera>& camera : _clonedCameras) {
    camera->Object().KeepAcrossScenes();
    camera->SetTargetTexture(_oldSceneTexture);
    camera->Render();
    camera->SetEnabled(false);  // one picture is all that is wanted of it
  }
}

void ShaderSceneTransition::OnStartTransitionIn() {
  for (const Ref<Camera>& camera : _clonedCameras)
    if (camera) camera->Object().Destroy();
  _clonedCameras.clear();
  if (!material) return;
  _shaderProcessor = CreateShaderProcessor(FindTargetCamera());
  StartRoutine(UpdateShader());
}

Ref<Camera> ShaderSceneTransition::FindTargetCamera() const {
  for (const Ref<Camera>& camera : Camera::All())
    if (camera->ObjectName().find(targetCameraName) != std::string::npos) return camera;
  return Camera::Main();
}

Ref<ShaderProcessor> ShaderSceneTransition::CreateShaderProcessor(const Ref<Camera>& camera) {
  const Ref<ShaderProcessor> processor = camera->Object().Add<ShaderProcessor>();
  processor->material = material->Copy();
  processor->material->SetTexture("_tex1", _oldSceneTexture);
  processor->material->SetFloat("_startTime", 0);
  processor->material->SetFloat("_endTime", InDuration());
  processor->material->SetFloat("_now", StageTime());
  return processor;
}

Engine::Routine ShaderSceneTransition::UpdateShader() {
  const float start = Engine::TheWorld().Time();
  for (float now = 0; now < InDuration() && _shaderProcessor; now = Engine::TheWorld().Time() - start) {
    _shaderProcessor->material->SetFloat("_now", now);
    co_await Engine::NextFrame();
  }
}

void ShaderSceneTransition::OnEndTransitionIn() {
  if (_shaderProcessor) _shaderProcessor->Destroy();
  _oldSceneTexture = nullptr;
}

void ShaderSceneTransition::Fields(Engine::Archive& fields) {
  SceneTransition::Fields(fields);
  fields("material", material)("targetCameraName", targetCameraName);
}

}  // namespace Quillo
