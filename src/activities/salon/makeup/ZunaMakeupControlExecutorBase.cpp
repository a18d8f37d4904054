/*
 * Prepares a collider on the face part and casts the tool's ray at it, as the common ground of the
 * painting and the swapping executors. The constructor borrows a collider or adds one; Clear gives
 * back the mesh and destroys only an added one. The held item and the stroke flag carry state from
 * call to call.
 */
#include "activities/salon/makeup/ZunaMakeupControlExecutorBase.h"

#include "engine/render/Camera.h"

namespace Brisel {

using Engine::MeshCollider;

ZunaMakeupControlExecutorBase::ZunaMakeupControlExecutorBase(const Engine::Ref<Engine::GameObject>& target,
                                                             const std::string& materialProperty, bool bakeMesh)
    : m_Renderer(target->GetBelow<Engine::SkinnedMeshRenderer>(Engine::Include::Inactive)),
      m_MaterialProperty(materialProperty.empty() ? "_MainTex" : materialProperty) {
  m_MeshCollider = m_Renderer->Get<MeshCollider>();
  m_ColliderIsOwned = !m_MeshCollider;
  if (m_ColliderIsOwned) m_MeshCollider = m_Renderer->Object().Add<MeshCollider>();
  // Read before the mesh changes, so that Clear can give it back. When baking is asked for, a
  // collider that already holds another mesh than the model's keeps it.
  m_OriginMesh = m_MeshCollider->GetMesh();
  if (!bakeMesh)
    m_MeshCollider->SetMesh(m_Renderer->GetMesh());
  else if (!m_OriginMesh || m_OriginMesh == m_Renderer->GetMesh())
    Bake();
}

void ZunaMakeupControlExecutorBase::Bake() { m_MeshCollider->SetMesh(m_Renderer->Bake()); }

void ZunaMakeupControlExecutorBase::Clear() {
  if (m_MeshCollider) {
    m_MeshCollider->SetMesh(m_OriginMesh);
    if (m_ColliderIsOwned) m_MeshCollider->Destroy();
  }
  m_Renderer = nullptr;
  m_MeshCollider = nullptr;
}

void ZunaMakeupControlExecutorBase::TakeItem(const Item& item) {
  if (item == m_ItemData) return;
  // SwitchItem runs while m_ItemData is still the old item, so an override must take the new one
  // from its argument.
  SwitchItem(m_ItemData, item);
  m_ItemData = item;
}

bool ZunaMakeupControlExecutorBase::OnPaintEnd() { return std::exchange(m_PaintValid, false); }

Engine::RayHit ZunaMakeupControlExecutorBase::Touch(Engine::Vector2 screenPos) const {
  const auto camera = Engine::Camera::Main();
  // After Clear there is no collider, and a late touch simply counts as a miss.
  return m_MeshCollider && camera ? m_MeshCollider->Raycast(camera->ScreenToRay(screenPos), camera->farClipPlane)
                                  : Engine::RayHit();
}

}  // namespace Brisel
