#pragma once

// What a finger tells the elements it touches. A component takes part by implementing the interfaces below; the nearest
// object from the touched one upwards that has one gets the call.
//
// On release the order is: up, click, drop, end of the drag.

#include "engine/values/Vector.h"
#include "engine/world/GameObject.h"

namespace Engine {

class Camera;

class PointerEvent : public Shared {
 public:
  int finger = 1;    // the mouse is finger 1
  Vector2 position;  // pixels from the lower left
  Vector2 pressPosition;
  Vector2 delta;  // since this finger's last event

  Ref<GameObject> over;     // the topmost element under the finger
  Ref<GameObject> pressed;  // who got the press
  Ref<GameObject> clicked;  // who gets the click when the finger leaves it there; none once it drags something else, or
                            // another finger has clicked there
  Ref<GameObject> dragged;  // who gets the drag
  bool dragging = false;    // the finger has moved further than the drag threshold
  bool cancelled = false;   // the system took the finger away: up and end of the drag come, no click, no drop

  // That draws the pressed element's canvas; none on overlays.
  Ref<Camera> GetCamera() const;
};
using PointerData = const Ref<PointerEvent>&;  // none when code calls a handler by itself

struct PointerDownHandler {
  virtual void OnPointerDown(PointerData event) = 0;
};
struct PointerUpHandler {
  virtual void OnPointerUp(PointerData event) = 0;
};
struct PointerClickHandler {
  virtual void OnPointerClick(PointerData event) = 0;
};
struct PointerEnterHandler {
  virtual void OnPointerEnter(PointerData event) = 0;
};
struct PointerExitHandler {
  virtual void OnPointerExit(PointerData event) = 0;
};
struct PotentialDragHandler {  // a finger came down that may drag it later
  virtual void OnPotentialDrag(PointerData event) = 0;
};
struct BeginDragHandler {
  virtual void OnBeginDrag(PointerData event) = 0;
};
struct DragHandler {  // who has none gets no drag at all
  virtual void OnDrag(PointerData event) = 0;
};
struct EndDragHandler {
  virtual void OnEndDrag(PointerData event) = 0;
};
struct DropHandler {  // another object was dropped here
  virtual void OnDrop(PointerData event) = 0;
};
struct WheelHandler {  // the mouse's wheel turned over it, up for more than nothing
  virtual void OnWheel(float steps) = 0;
};

// The selected object has the keyboard: a press selects the nearest object that has one of these.
struct SelectHandler {
  virtual void OnSelect() = 0;
};
struct DeselectHandler {
  virtual void OnDeselect() = 0;
};
struct UpdateSelectedHandler {
  virtual void OnUpdateSelected() = 0;
};

}  // namespace Engine
