#pragma once

// A plain button: it tells that it was clicked. Templates may name whom it calls.

#include "engine/canvas/PointerEvent.h"
#include "engine/wiring/Event.h"
#include "engine/world/Callback.h"

namespace Engine {

class Button : public Component, public PointerDownHandler, public PointerClickHandler {
 public:
  Event<> onClick;

  bool IsInteractable() const;  // also as the groups above it say
  void SetInteractable(bool interactable) { interactable_ = interactable; }

  void OnPointerDown(PointerData) override {}  // so that the press is its own
  void OnPointerClick(PointerData event) override;

  void Fields(Archive& fields) override;

 private:
  bool interactable_ = true;
  Callback click_;
};

}  // namespace Engine
