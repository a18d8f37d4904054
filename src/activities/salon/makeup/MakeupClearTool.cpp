/*
 * Finds the tagged part of a face under a point on the screen by walking through the hits there.
 */
#include "activities/salon/makeup/MakeupClearTool.h"

#include "engine/canvas/PointerInput.h"
#include "framework/util/QbCollider.h"

namespace Game {

bool MakeupClearTool::IsTouchCollider(MakeupClearTag tag) {
  return bool(GetTouchClearTag(tag, Engine::ThePointers().Position()));
}

Engine::Ref<MakeupClearColliderTag> MakeupClearTool::GetTouchClearTag(MakeupClearTag tag, Engine::Vector2 pos) {
  // Hits with another tag are passed over, so a cheek in front does not hide the eye behind it.
  for (const Engine::RayHit& hit : Brisel::QbCollider::GetHitList<MakeupClearColliderTag>(pos))
    if (const auto found = hit.collider->Get<MakeupClearColliderTag>(); found->tag == tag) return found;
  return nullptr;
}

}  // namespace Game
