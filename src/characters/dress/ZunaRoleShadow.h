#pragma once

#include "engine/render/Material.h"
#include "engine/world/Transform.h"
#include "framework/values/ZunaDetectableValue.h"
#include "framework/values/ZunaOptionalProperty.h"

namespace Brisel {

// The soft blob below a girl. It follows her over the ground and stays flat on it.
class ZunaRoleShadow : public Engine::Component {
 public:
  Engine::Ref<Engine::Transform> FollowTarget;  // none: its parent
  Engine::Vector3 FollowOffset;
  bool FollowInLocalSpace = true;
  Engine::Vector3 ShadowAngles;
  bool ShadowAnglesInLocalSpace = true;

  // Its height, whatever the target does.
  void EnableFollowFreezeY(float freezePos) { m_FollowFreezeY = freezePos; }
  void DisableFollowFreezeY() { m_FollowFreezeY.SetUsed(false); }

  const Engine::Vector3& ShadowSize() const { return m_ShadowSize.Value(); }
  void SetShadowSize(const Engine::Vector3& size) { m_ShadowSize.SetValue(size); }
  float ShadowStrength() const { return m_ShadowStrength.Value(); }
  void SetShadowStrength(float strength) { m_ShadowStrength.SetValue(strength); }
  int ShadowRenderQueue() const { return m_ShadowRenderQueue.Value(); }
  void SetShadowRenderQueue(int queue) { m_ShadowRenderQueue.SetValue(queue); }
  Engine::Ref<Engine::Material> ShadowMaterial();  // its own

  void WhenEnabled() override;
  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Vector3 Frozen(Engine::Vector3 position) const;
  void ApplySize(const Engine::Vector3& size);
  void ApplyStrength(float strength);
  void ApplyRenderQueue(int queue);

  ZunaOptionalFloatProperty m_FollowFreezeY = 0.01f;
  ZunaDetectableVector3Value m_ShadowSize{{11, 1, 11}, 0.0001f};
  ZunaDetectableFloatValue m_ShadowStrength{0.3f, 0.0001f};
  ZunaDetectableIntValue m_ShadowRenderQueue{3001};
  Engine::Ref<Engine::Material> m_ShadowMaterial;
};

}  // namespace Brisel
