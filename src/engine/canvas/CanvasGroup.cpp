#include "engine/canvas/CanvasGroup.h"

namespace Engine {

void CanvasGroup::Fields(Archive& fields) { fields("alpha", alpha)("hits", takesHits)("interactable", interactable); }

bool GroupsAllow(const GameObject& object) {
  for (const GameObject* above = &object; above; above = above->Parent())
    for (const Ref<CanvasGroup>& group : above->GetAll<CanvasGroup>())
      if (group->IsEnabled() && !group->interactable) return false;
  return true;
}

}  // namespace Engine
