#include "engine/canvas/ScrollBar.h"

#include <algorithm>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/ScrollView.h"

namespace Engine {

void ScrollBar::Show(float position, float size) {
  size_ = std::clamp(size, 0.05f, 1.f);
  if (!handle_) return;
  const float from = std::clamp(position, 0.f, 1.f) * (1 - size_);
  if (axis == Axis::Vertical)
    handle_->SetAnchors({0, from}, {1, from + size_});
  else
    handle_->SetAnchors({from, 0}, {from + size_, 1});
}

void ScrollBar::OnPointerDown(PointerData event) { OnDrag(event); }

// The handle's middle comes under the finger.
void ScrollBar::OnDrag(PointerData event) {
  const Ref<Canvas> canvas = GetAbove<Canvas>();
  if (!event || !view_ || !canvas || size_ >= 1) return;
  const auto& bar = dynamic_cast<const RectTransform&>(GetTransform());
  const Rect rect = bar.GetRect();
  const Vector2 place = bar.FromWorld(canvas->ToWorld(event->position));
  const Vector2 part = {(place.x - rect.x) / rect.width, (place.y - rect.y) / rect.height};
  const auto position = [&](float at) { return std::clamp((at - size_ / 2) / (1 - size_), 0.f, 1.f); };
  Vector2 next = view_->NormalizedPosition();
  (axis == Axis::Vertical ? next.y : next.x) = position(axis == Axis::Vertical ? part.y : part.x);
  view_->SetNormalizedPosition(next);
}

void ScrollBar::Fields(Archive& fields) { fields("axis", axis)("handle", handle_); }

}  // namespace Engine
