#include "characters/dress/SkirtShadow.h"

#include <algorithm>
#include <cmath>

#include "characters/dress/ZunaRoleShadow.h"
#include "engine/render/SkinnedMeshRenderer.h"

namespace Brisel {

using Engine::Transform;
using Engine::Vector3;

void SkirtShadow::EachFrame() {
  const auto blob = Object().GetAbove<ZunaRoleShadow>();
  const Transform* skeleton = blob && blob->FollowTarget ? blob->FollowTarget->Parent() : nullptr;
  if (!skeleton || (newest_.Get() == skeleton->Children().back() && count_ == skeleton->ChildCount())) return;
  newest_ = skeleton->Children().back();
  count_ = skeleton->ChildCount();
  constexpr float Feet = 0.2f, Picture = 0.056f, Soft = 1.5f;  // no shoe reaches further; the picture fades to its edge
  const float hem = HemOf(*skeleton);
  const float size = hem > Feet ? 2 * hem * Soft / Picture / blob->ShadowSize().x : 0;
  GetTransform().SetLocalScale({size, 1, size});
}

// How far what she wears reaches from her middle just above the floor.
float SkirtShadow::HemOf(const Transform& skeleton) const {
  float far = 0;
  for (const Transform* worn : skeleton.Children())
    if (const auto renderer = worn->Object().Get<Engine::SkinnedMeshRenderer>(); renderer && renderer->GetMesh())
      for (const Vector3& point : renderer->GetMesh()->points)
        if (point.y < 0.15f) far = std::max(far, std::hypot(point.x, point.z));
  return far;
}

}  // namespace Brisel
