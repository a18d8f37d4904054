#pragma once

// Short ways for elements of the interface: their sizes, and callbacks for pointer events.

#include "engine/canvas/EventTrigger.h"
#include "engine/canvas/RectTransform.h"

namespace Quillo {

// The pivot stays where it is.
struct RectTransformExtensions {
  using RectTransform = Engine::RectTransform;

  static Engine::Vector2 GetSize(const RectTransform& rect) { return rect.Size(); }
  static float GetWidth(const RectTransform& rect) { return rect.Size().x; }
  static float GetHeight(const RectTransform& rect) { return rect.Size().y; }
  static void SetSize(RectTransform& rect, Engine::Vector2 newSize) { rect.SetSize(newSize); }
  static void SetWidth(RectTransform& rect, float width) { rect.SetSize({width, rect.Size().y}); }
  static void SetHeight(RectTransform& rect, float height) { rect.SetSize({rect.Size().x, height}); }
};

struct EventTriggerExtensions {
  // The callback ends with its owner.
  template <class Owner, class Callback>
  static void AddTriggertListener(Engine::EventTrigger& eventTrigger, Engine::PointerKind type, Owner* owner,
                                  Callback callback) {
    eventTrigger.Add(type, owner, std::move(callback));
  }
};

}  // namespace Quillo
