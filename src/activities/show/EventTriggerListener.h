#pragma once

// Relays the pointer events of one object to whoever has set something for them.

#include <functional>

#include "engine/canvas/EventTrigger.h"

namespace Game {

class EventTriggerListener : public Engine::EventTrigger {
 public:
  using GameObject = Engine::Ref<Engine::GameObject>;
  using PointerKind = Engine::PointerKind;
  using PointerData = Engine::PointerData;
  using VoidDelegate = std::function<void(const GameObject&)>;
  using PointerDelegate = std::function<void(PointerData)>;

  VoidDelegate onClick, onDown, onEnter, onExit, onUp, onSelect, onUpdateSelect;
  PointerDelegate onDragStart, onDrag, onDragEnd, onDragDrop;

  // The object's own one, which is added when it has none.
  static Engine::Ref<EventTriggerListener> Get(const GameObject& go);

  bool Takes(PointerKind kind) const override;
  void OnPointerClick(PointerData event) override { Tell(onClick), EventTrigger::OnPointerClick(event); }
  void OnPointerDown(PointerData event) override { Tell(onDown), EventTrigger::OnPointerDown(event); }
  void OnPointerEnter(PointerData event) override { Tell(onEnter), EventTrigger::OnPointerEnter(event); }
  void OnPointerExit(PointerData event) override { Tell(onExit), EventTrigger::OnPointerExit(event); }
  void OnPointerUp(PointerData event) override { Tell(onUp), EventTrigger::OnPointerUp(event); }
  void OnSelect() override { Tell(onSelect), EventTrigger::OnSelect(); }
  void OnUpdateSelected() override { Tell(onUpdateSelect), EventTrigger::OnUpdateSelected(); }
  void OnBeginDrag(PointerData event) override { EventTrigger::OnBeginDrag(event), Tell(onDragStart, event); }
  void OnDrag(PointerData event) override { EventTrigger::OnDrag(event), Tell(onDrag, event); }
  void OnEndDrag(PointerData event) override { EventTrigger::OnEndDrag(event), Tell(onDragEnd, event); }
  void OnDrop(PointerData event) override { EventTrigger::OnDrop(event), Tell(onDragDrop, event); }

 private:
  void Tell(const VoidDelegate& delegate) {
    if (delegate) delegate(&Object());
  }
  static void Tell(const PointerDelegate& delegate, PointerData event) {
    if (delegate) delegate(event);
  }
};

}  // namespace Game
