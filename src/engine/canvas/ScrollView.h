#pragma once

// Content that is larger than its frame and follows the finger. The content's parent is the frame; it cuts off what
// reaches beyond it.

#include "engine/canvas/PointerEvent.h"
#include "engine/canvas/RectTransform.h"
#include "engine/wiring/Event.h"

namespace Engine {

class ScrollBar;

enum class Movement { Unrestricted, Elastic, Clamped };
constexpr EnumName MovementNames[] = {{"unrestricted", 0}, {"elastic", 1}, {"clamped", 2}};
inline std::span<const EnumName> NamesOf(Movement) { return MovementNames; }

class ScrollView : public Component,
                   public PotentialDragHandler,
                   public BeginDragHandler,
                   public DragHandler,
                   public EndDragHandler,
                   public WheelHandler {
 public:
  Event<Vector2> onValueChanged;  // the new normalised position

  bool horizontal = false;
  bool vertical = true;
  Movement movement = Movement::Elastic;
  float elasticity = 0.1f;  // seconds, about, in which it springs back
  bool inertia = true;
  float deceleration = 0.135f;  // the part of its speed that is left after a second

  const Ref<RectTransform>& Content() const { return content_; }
  void SetContent(const Ref<RectTransform>& content);
  RectTransform& Viewport() const;

  void SetVelocity(Vector2 velocity) { velocity_ = velocity; }  // canvas units a second
  void StopMovement() { velocity_ = {}; }

  // 0, 0 shows the lower left end of the content, 1, 1 the upper right one; beyond them while it is pulled further.
  Vector2 NormalizedPosition() const;
  void SetNormalizedPosition(Vector2 position);

  // Code may hand on the drags of an element in the list. The end needs no event.
  void OnPotentialDrag(PointerData event) override;
  void OnBeginDrag(PointerData event) override;
  void OnDrag(PointerData event) override;
  void OnEndDrag(PointerData event) override;
  void OnWheel(float steps) override;

  void WhenCreated() override;
  void WhenDisabled() override;
  void LateEachFrame() override;  // also brings content back that lies outside its bounds
  void Fields(Archive& fields) override;

 private:
  Rect ContentBounds() const;              // in the viewport, at least as large as it
  Vector2 Overshoot(Vector2 moved) const;  // what brings it back into its bounds, once it has moved so far
  void MoveTo(Vector2 anchoredPosition);
  Vector2 Glide(Vector2 position, float time);
  void Settle();  // with its content: what cuts it off, and the bars
  void ShowBars();
  Ref<ScrollView> OtherFor(const PointerEvent& event) const;

  Ref<RectTransform> content_;
  Ref<ScrollBar> horizontalBar_;
  Ref<ScrollBar> verticalBar_;
  int finger_ = 0;         // that drags it; others wait until it has left
  Ref<ScrollView> other_;  // further up: takes a drag across this one's direction
  Vector2 dragStart_;      // in the viewport
  Vector2 contentStart_;
  Vector2 velocity_;
  Vector2 lastPosition_;
  Rect lastBounds_;
};

}  // namespace Engine
