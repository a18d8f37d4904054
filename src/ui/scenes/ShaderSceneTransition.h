#pragma once

#include <vector>

#include "ui/scenes/SceneTransition.h"

namespace Engine {
class Camera;
class Material;
class RenderTexture;
}  // namespace Engine

namespace Quillo {

class ShaderProcessor;

// Blends the last picture of the old scene into the new one through a material, which gets it as "_tex1" and the time
// as "_now", between "_startTime" and "_endTime".
class ShaderSceneTransition : public SceneTransition {
 public:
  void SetMaterial(const Engine::Ref<Engine::Material>& effect) { material = effect; }

  void Fields(Engine::Archive& fields) override;

 protected:
  void OnStartTransitionOut() override;
  void OnStartTransitionIn() override;
  void OnEndTransitionIn() override;

 private:
  Engine::Ref<Engine::Camera> FindTargetCamera() const;
  Engine::Ref<ShaderProcessor> CreateShaderProcessor(const Engine::Ref<Engine::Camera>& camera);
  Engine::Routine UpdateShader();

  Engine::Ref<Engine::Material> material;
  std::string targetCameraName = "<unknown>";
  Engine::Ref<Engine::RenderTexture> _oldSceneTexture;
  std::vector<Engine::Ref<Engine::Camera>> _clonedCameras;
  Engine::Ref<ShaderProcessor> _shaderProcessor;
};

}  // namespace Quillo
