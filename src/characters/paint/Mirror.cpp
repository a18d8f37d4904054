#include "characters/paint/Mirror.h"

#include <utility>

#include "engine/render/RenderTexture.h"
#include "engine/render/Renderer.h"
#include "engine/routine/Finally.h"
#include "engine/routine/Scheduler.h"
#include "engine/world/Transform.h"

namespace Brisel {

using Engine::Matrix4;
using Engine::Vector4;

namespace {

constexpr std::uint32_t WaterLayer = 1u << 4;  // mirrors lie on it

float Sign(float value) { return value > 0 ? 1.f : value < 0 ? -1.f : 0.f; }

}  // namespace

bool Mirror::s_InsideRendering = false;

void Mirror::WhenEnabled() {
  Component::WhenEnabled();
  if (!m_MirrorRenderer) m_MirrorRenderer = Get<Engine::Renderer>();
  if (m_MirrorRenderer) m_MirrorRenderer->beforeDrawn = [this](Engine::Camera& camera) { Reflect(camera); };
}

void Mirror::WhenDisabled() {
  if (m_MirrorRenderer) m_MirrorRenderer->beforeDrawn = nullptr;
  for (const auto& [camera, reflection] : m_ReflectionCameras)
    if (reflection) reflection->Object().Destroy();
  m_ReflectionCameras.clear();
  m_ReflectionTexture = nullptr;
  m_IsRenderPaused = false;  // nobody would tell it that the pause is over
  Component::WhenDisabled();
}

// After a pause the last picture stays for three frames.
void Mirror::WhenPaused(bool paused) {
  Component::WhenPaused(paused);
  m_IsRenderPaused = true;
  StopRoutine(m_Resuming);
  m_Resuming = paused ? nullptr : StartRoutine(Resume());
}

Engine::Routine Mirror::Resume() {
  for (int frame = 0; frame < 3; ++frame) co_await Engine::EndOfFrame();
  m_IsRenderPaused = false;
}

bool Mirror::CanRendered() const {
  return !m_IsRenderPaused && IsActiveAndEnabled() && m_MirrorRenderer && m_MirrorRenderer->IsEnabled() &&
         m_MirrorRenderer->SharedMaterial();
}

void Mirror::CreateMirrorObjects(const Engine::Camera& current) {
  if (!m_ReflectionTexture || m_ReflectionTexture->Width() != m_TextureSize) {
    m_ReflectionTexture = Engine::RenderTexture::Create(m_TextureSize, m_TextureSize);
    m_ReflectionTexture->SetName("__MirrorReflection");
  }
  Eye& reflection = m_ReflectionCameras[&current];
  if (reflection) return;
  reflection = Engine::GameObject::Create("Mirror Refl Camera for " + current.ObjectName())->Add<Engine::Camera>();
  reflection->SetEnabled(false);  // draws only when it is asked
}

void Mirror::Reflect(Engine::Camera& current) {
  if (s_InsideRendering || !CanRendered()) return;
  s_InsideRendering = true;
  const Engine::Finally done([] { s_InsideRendering = false; });
  CreateMirrorObjects(current);

  const Vector3 pos = GetTransform().Position();
  const Vector3 normal = m_IsFlatMirror ? GetTransform().Up() : (pos - current.GetTransform().Position()).Normalized();
  const Matrix4 reflect = CalculateReflectionMatrix(normal, -Vector3::Dot(normal, pos) - m_ClipPlaneOffset);

  Engine::Camera& eye = *m_ReflectionCameras[&current];
  eye.CopyFrom(current);
  eye.SetEnabled(false);
  eye.SetAspect(current.Aspect());
  eye.cullingMask = m_ReflectLayers & ~WaterLayer;
  eye.invertCulling = true;
  eye.GetTransform().SetPosition(reflect.Point(current.GetTransform().Position()));
  const Matrix4 view = current.WorldToCamera() * reflect;
  eye.SetWorldToCamera(view);
  const Vector4 plane = CameraSpacePlane(view, pos + normal * m_ClipPlaneOffset, normal);
  eye.SetProjection(CalculateObliqueMatrix(current.Projection(), plane));
  eye.SetTargetTexture(m_ReflectionTexture);
  eye.Render();

  for (const auto& material : m_MirrorRenderer->SharedMaterials())
    if (material && material->Has("_Ref")) material->SetTexture("_Ref", m_ReflectionTexture);
}

Matrix4 Mirror::CalculateReflectionMatrix(const Vector3& n, float d) {
  Matrix4 matrix;
  const float normal[3] = {n.x, n.y, n.z};
  for (int row = 0; row < 3; ++row) {
    for (int column = 0; column < 3; ++column)
      matrix.m[column * 4 + row] = (row == column ? 1.f : 0.f) - 2 * normal[row] * normal[column];
    matrix.m[12 + row] = -2 * d * normal[row];
  }
  return matrix;
}

Vector4 Mirror::CameraSpacePlane(const Matrix4& worldToCamera, const Vector3& pos, const Vector3& normal) {
  const Vector3 point = worldToCamera.Point(pos), up = worldToCamera.Direction(normal).Normalized();
  return {up.x, up.y, up.z, -Vector3::Dot(up, point)};
}

// The near plane becomes the mirror's: what lies behind it does not show.
Matrix4 Mirror::CalculateObliqueMatrix(Matrix4 projection, const Vector4& clipPlane) {
  const Vector4 q = projection.Inverse() * Vector4{Sign(clipPlane.x), Sign(clipPlane.y), 1, 1};
  const float plane[4] = {clipPlane.x, clipPlane.y, clipPlane.z, clipPlane.w};
  const float dot = plane[0] * q.x + plane[1] * q.y + plane[2] * q.z + plane[3] * q.w;
  for (int column = 0; column < 4; ++column)
    projection.m[column * 4 + 2] = plane[column] * (2 / dot) - projection.m[column * 4 + 3];
  return projection;
}

void Mirror::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_TextureSize", m_TextureSize)("m_ClipPlaneOffset", m_ClipPlaneOffset)("m_IsFlatMirror", m_IsFlatMirror);
  auto layers = static_cast<std::int64_t>(m_ReflectLayers);
  fields("m_ReflectLayers", layers);
  m_ReflectLayers = static_cast<std::uint32_t>(layers);
}

}  // namespace Brisel
