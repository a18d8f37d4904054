#include "characters/dress/ZunaRoleShadow.h"

#include <algorithm>

#include "engine/render/Renderer.h"

namespace Brisel {

using Engine::Transform;
using Engine::Vector3;

Engine::Ref<Engine::Material> ZunaRoleShadow::ShadowMaterial() {
  if (!m_ShadowMaterial)
    if (const auto renderer = GetBelow<Engine::Renderer>(Engine::Include::Inactive))
      m_ShadowMaterial = renderer->GetMaterial();
  return m_ShadowMaterial;
}

void ZunaRoleShadow::WhenEnabled() {
  Component::WhenEnabled();
  ApplySize(ShadowSize());
  ApplyStrength(ShadowStrength());
  ApplyRenderQueue(ShadowRenderQueue());
  m_ShadowSize.onValueChanged = [this](const Vector3& size) { ApplySize(size); };
  m_ShadowStrength.onValueChanged = [this](float strength) { ApplyStrength(strength); };
  m_ShadowRenderQueue.onValueChanged = [this](int queue) { ApplyRenderQueue(queue); };
}

void ZunaRoleShadow::ApplySize(const Vector3& size) { GetTransform().SetLocalScale(size); }

void ZunaRoleShadow::ApplyStrength(float strength) {
  const auto material = ShadowMaterial();
  if (material && material->Has("_Color"))
    material->SetMainColor(material->MainColor().WithAlpha(std::clamp(strength, 0.f, 1.f)));
}

void ZunaRoleShadow::ApplyRenderQueue(int queue) {
  if (const auto material = ShadowMaterial()) material->SetRenderQueue(queue);
}

void ZunaRoleShadow::EachFrame() {
  Transform& own = GetTransform();
  Transform* parent = own.Parent();
  if (!FollowTarget) FollowTarget = parent;
  if (!FollowTarget) return;
  if (FollowInLocalSpace && parent) {
    const bool isParent = FollowTarget.Get() == parent;
    own.SetLocalPosition(Frozen(isParent ? FollowOffset : FollowOffset + parent->FromWorld(FollowTarget->Position())));
  } else {
    own.SetPosition(Frozen(FollowTarget->Position() + FollowOffset));
  }
  if (ShadowAnglesInLocalSpace)
    own.SetLocalAngles(ShadowAngles);
  else
    own.SetAngles(ShadowAngles);
}

Vector3 ZunaRoleShadow::Frozen(Vector3 position) const {
  if (m_FollowFreezeY.Used()) position.y = m_FollowFreezeY.Value();
  return position;
}

void ZunaRoleShadow::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("FollowTarget", FollowTarget)("FollowOffset", FollowOffset)("FollowInLocalSpace", FollowInLocalSpace);
  fields("ShadowAngles", ShadowAngles)("ShadowAnglesInLocalSpace", ShadowAnglesInLocalSpace);
  fields("FollowFreezeY", m_FollowFreezeY);
  Vector3 size = ShadowSize();
  float strength = ShadowStrength();
  std::int32_t queue = ShadowRenderQueue();
  fields("ShadowSize", size)("ShadowStrength", strength)("ShadowRenderQueue", queue);
  SetShadowSize(size);
  SetShadowStrength(strength);
  SetShadowRenderQueue(queue);
}

}  // namespace Brisel
