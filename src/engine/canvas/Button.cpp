#include "engine/canvas/Button.h"

#include "engine/canvas/CanvasGroup.h"

namespace Engine {

bool Button::IsInteractable() const { return interactable_ && GroupsAllow(Object()); }

void Button::OnPointerClick(PointerData) {
  if (!IsInteractable()) return;
  onClick.Raise();
  click_.Call();
}

void Button::Fields(Archive& fields) { fields("click", click_)("interactable", interactable_); }

}  // namespace Engine
