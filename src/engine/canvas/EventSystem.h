#pragma once

// Brings the player's fingers to the interface's elements. One for the whole run; it can be switched off.

#include <map>
#include <vector>

#include "engine/canvas/PointerEvent.h"

namespace Engine {

struct Finger;

class EventSystem {
 public:
  bool IsEnabled() const { return enabled_; }
  void SetEnabled(bool enabled);  // off: fingers that are down are cancelled, and no element hears any more

  // How many pixels a finger may move before it drags.
  void SetDragThreshold(int pixels) { dragThreshold_ = pixels; }

  // Whether the mouse, or that finger, is over the interface.
  bool IsOverInterface(int finger = 1) const;

  const Ref<GameObject>& Selected() const { return selected_; }
  void Select(const Ref<GameObject>& object);

  // The topmost element at a pixel that takes hits, or none.
  static Ref<GameObject> ElementAt(Vector2 pixel);

  // Who answers a tap on an element: the nearest object upwards that wants clicks, or none.
  static Ref<GameObject> ClickedBy(const Ref<GameObject>& element);

  // Takes the frame's fingers; the canvas room calls it.
  void Step();

 private:
  void ForgetLifted(const std::vector<Finger>& fingers);
  bool IsDragged(const Ref<GameObject>& object) const;
  void Follow(const Finger& finger);
  void Hover(const Ref<PointerEvent>& event, Vector2 position);
  void Press(const Ref<PointerEvent>& event);
  void Drag(const Ref<PointerEvent>& event);
  void Release(const Ref<PointerEvent>& event);
  void Click(const Ref<PointerEvent>& event);

  bool enabled_ = true;
  int dragThreshold_ = 10;
  Ref<GameObject> selected_;
  std::map<int, Ref<PointerEvent>> events_;  // of the mouse, and of each finger on the screen
  Ref<PointerEvent> releasing_;
};

EventSystem& TheEventSystem();

}  // namespace Engine
