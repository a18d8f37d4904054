#pragma once

#include <functional>

#include "engine/canvas/PointerEvent.h"
#include "ui/views/GameView.h"

namespace Game {

// The handle at a sticker's border, which turns and resizes it.
class BoaderDragControl : public Quillo::GameView,
                          public Engine::BeginDragHandler,
                          public Engine::DragHandler,
                          public Engine::EndDragHandler {
 public:
  std::function<void(Engine::PointerData, Engine::Vector2)> OnDragMoveUpdate;  // also where the drag began
  std::function<void()> OnDrageEndCallBack;

  void OnBeginDrag(Engine::PointerData event) override { startPos = event->position; }
  void OnDrag(Engine::PointerData event) override {
    if (OnDragMoveUpdate) OnDragMoveUpdate(event, startPos);
  }
  void OnEndDrag(Engine::PointerData) override {
    if (OnDrageEndCallBack) OnDrageEndCallBack();
  }

 private:
  Engine::Vector2 startPos;
};

}  // namespace Game
