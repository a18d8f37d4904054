/*
 * Ties the opacity of its graphic to the horizontal scale of the card, with the alpha found at
 * creation as the full value.
 */
#include "ui/modals/Veil.h"

#include <algorithm>

#include "engine/canvas/Graphic.h"
#include "engine/world/Transform.h"

namespace Quillo {

void Veil::WhenCreated() {
  Component::WhenCreated();
  darkness_ = Get<Engine::Graphic>()->Alpha();
  if (!card) card = GetTransform().Parent()->Child(GetTransform().SiblingIndex() + 1);
}

void Veil::LateEachFrame() {
  // With darkness_ at 0.6, a scale of 0.5 gives 0.3, and an overshoot to 1.1 stays at 0.6.
  if (card) Get<Engine::Graphic>()->SetAlpha(darkness_ * std::clamp(card->LocalScale().x, 0.f, 1.f));
}

void Veil::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("card", card);
}

}  // namespace Quillo
