#include "game/guide/QbGuideArea.h"

#include "framework/util/QbTool.h"
#include "framework/util/QbTransformExtensions.h"

namespace Game {

// The upper plate reaches from the hole to the screen's edge; the others are large enough wherever it is.
void QbGuideArea::SetArea(const Engine::Vector3& pos, Engine::Vector2 size) {
  const Engine::Vector2 window = Brisel::QbTool::GetWindowSize();
  GetTransform().SetLocalPosition(pos);
  const float height = window.y / 2 - pos.y - size.y / 2;
  Collider_Up->SetSize({window.x, height});
  Brisel::QbPosition::SetLocal_Y(Collider_Up, (size.y + height) / 2);
}

void QbGuideArea::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("Collider_Up", Collider_Up)("Collider_Down", Collider_Down);
  fields("Collider_Left", Collider_Left)("Collider_Right", Collider_Right);
}

}  // namespace Game
