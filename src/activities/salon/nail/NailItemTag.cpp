#include "activities/salon/nail/NailItemTag.h"

#include "engine/render/SkinnedMeshRenderer.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbCollider.h"

namespace Game {

using Brisel::ZunaLoad;
using Engine::GameObject;
using Engine::Include;
using Engine::MeshCollider;
using Engine::SkinnedMeshRenderer;
using Stay = ZunaLoad::TransStayOption;

NailItemTag::Tag NailItemTag::AddTag(GameObject& object, NailCategory category, int fingerIndex, int texture_index) {
  const Tag tag = object.Add<NailItemTag>();
  tag->category = category;
  tag->index = fingerIndex;
  tag->texture_index = texture_index;
  return tag;
}

NailItemTag::Tag NailItemTag::CreateItemTag(NailCategory category, int fingerIndex, int texture_index,
                                            const Parent& parent) {
  const std::string path = NailCategoryExtensions::GetModelPath(category, fingerIndex, texture_index);
  ZunaLoad::Object item = path.empty() ? nullptr : ZunaLoad::Instantiate(path, parent, Stay::Non);
  if (!item) item = GameObject::Create(NailCategoryExtensions::GetRVKey(category, fingerIndex), parent);
  item->Walk(Include::Inactive, [&](GameObject& part) {
    part.SetLayer(parent->Object().Layer());
    return false;
  });
  return AddTag(*item, category, fingerIndex, texture_index);
}

NailItemTag::Tag NailItemTag::CreatePattern(int fingerIndex, int texture_index, const Parent& parent) {
  return CreateItemTag(NailCategory::Pattern, fingerIndex, texture_index, parent);
}

void NailItemTag::WhenCreated() {
  Component::WhenCreated();
  m_collider = GetBelow<Engine::Collider>();
}

void NailItemTag::WhenStarted() {
  Component::WhenStarted();
  InitMeshCollider();
}

void NailItemTag::InitMeshCollider() {
  if (category != NailCategory::Shape || m_MeshCollider_01) return;
  if (const auto nail = GetBelow<SkinnedMeshRenderer>(Include::Inactive))
    m_MeshCollider_01 = nail->Object().Add<MeshCollider>();
  AddCollider();
}

void NailItemTag::AddCollider() {
  if (!m_MeshCollider_01 || m_MeshCollider_02) return;
  const auto twin = ZunaLoad::Instantiate(NailCategoryExtensions::GetColliderPath(category, index, texture_index),
                                          GetTransform().Parent(), Stay::Non);
  if (!twin) return;
  if (const auto shape = twin->GetBelow<SkinnedMeshRenderer>(Include::Inactive)) {
    shape->SetEnabled(false);
    m_MeshCollider_02 = shape->Object().Add<MeshCollider>();
    ZunaLoad::SetParent(shape, m_MeshCollider_01->GetTransform().Parent(), Stay::Non);
  }
  twin->Destroy();
}

bool NailItemTag::GetTouchEnable(const Engine::Vector3& position) {
  if (!m_collider) m_collider = Get<Engine::Collider>();
  return m_collider && Brisel::QbCollider::GetHitEnable(m_collider, position);
}

}  // namespace Game
