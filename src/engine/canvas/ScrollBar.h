#pragma once

// Shows which part of a scroll view's content is in sight, and moves it when its handle is dragged.

#include "engine/canvas/GridLayout.h"
#include "engine/canvas/PointerEvent.h"

namespace Engine {

class ScrollView;

class ScrollBar : public Component, public PointerDownHandler, public DragHandler {
 public:
  Axis axis = Axis::Vertical;

  // Where the handle stands between the ends, 0 to 1, and which part of the bar it fills.
  void Show(float position, float size);
  void SetView(const Ref<ScrollView>& view) { view_ = view; }

  void OnPointerDown(PointerData event) override;
  void OnDrag(PointerData event) override;
  void Fields(Archive& fields) override;

 private:
  Ref<RectTransform> handle_;
  Ref<ScrollView> view_;
  float size_ = 1;
};

}  // namespace Engine
