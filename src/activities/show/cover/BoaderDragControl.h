#pragma once

#include <functional>

#include "engine/canvas/PointerEvent.h"

namespace Game {

// The handle at a sticker's border, which turns and resizes it.
class BoaderDragControl : public Engine::Component, public Engine::DragHandler {
 public:
  std::function<void(Engine::PointerData)> OnDragMoveUpdate = [](const auto&) {};

  void OnDrag(Engine::PointerData event) override { OnDragMoveUpdate(event); }
};

}  // namespace Game
