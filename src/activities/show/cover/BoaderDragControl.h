#pragma once

#include <functional>

#include "engine/canvas/PointerEvent.h"

namespace Game {

// The handle at a sticker's border, which turns and resizes it.
class BoaderDragControl : public Engine::Component,
                          public Engine::BeginDragHandler,
                          public Engine::DragHandler,
                          public Engine::EndDragHandler {
 public:
  std::function<void(Engine::PointerData, Engine::Vector2 startPos)> OnDragMoveUpdate = [](auto...) {};
  std::function<void()> OnDrageEndCallBack = [] {};

  void OnBeginDrag(Engine::PointerData event) override { startPos = event->position; }
  void OnDrag(Engine::PointerData event) override { OnDragMoveUpdate(event, startPos); }
  void OnEndDrag(Engine::PointerData) override { OnDrageEndCallBack(); }

 private:
  Engine::Vector2 startPos;  // on the screen
};

}  // namespace Game
