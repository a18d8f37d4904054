#pragma once

#include <map>

#include "engine/render/Camera.h"
#include "engine/world/Component.h"

namespace Engine {
class Renderer;
class RenderTexture;
}  // namespace Engine

namespace Brisel {

// Shows on its object's renderer what each camera would see in a mirror there. The materials take the picture as
// "_Ref".
class Mirror : public Engine::Component {
 public:
  void CreateMirrorObjects(const Engine::Camera& current);

  void WhenEnabled() override;
  void WhenDisabled() override;
  void WhenPaused(bool paused) override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Eye = Engine::Ref<Engine::Camera>;
  using Vector3 = Engine::Vector3;

  bool CanRendered() const;
  void Reflect(Engine::Camera& current);
  Engine::Routine Resume();

  static Engine::Matrix4 CalculateReflectionMatrix(const Vector3& normal, float distance);
  static Engine::Vector4 CameraSpacePlane(const Engine::Matrix4& worldToCamera, const Vector3& pos,
                                          const Vector3& normal);
  static Engine::Matrix4 CalculateObliqueMatrix(Engine::Matrix4 projection, const Engine::Vector4& clipPlane);

  std::int32_t m_TextureSize = 256;
  float m_ClipPlaneOffset = 0.07f;
  bool m_IsFlatMirror = true;  // else it always faces the camera
  std::uint32_t m_ReflectLayers = ~0u;
  std::map<const Engine::Camera*, Eye> m_ReflectionCameras;
  Engine::Ref<Engine::RenderTexture> m_ReflectionTexture;
  Engine::Ref<Engine::Renderer> m_MirrorRenderer;
  bool m_IsRenderPaused = false;
  Engine::Ref<Engine::StartedRoutine> m_Resuming;

  static bool s_InsideRendering;  // no mirror shows itself in another one
};

}  // namespace Brisel
