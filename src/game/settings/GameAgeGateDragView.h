#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/wiring/Event.h"
#include "ui/views/GameView.h"

namespace Game {

// Something on the wheel of ages that the finger can tap or turn it by.
class GameAgeGateDragView : public Quillo::GameView,
                            public Engine::PointerClickHandler,
                            public Engine::BeginDragHandler,
                            public Engine::DragHandler,
                            public Engine::EndDragHandler {
 public:
  using Finger = Engine::Ref<Engine::PointerEvent>;

  Engine::Event<Engine::Ref<Engine::GameObject>> clickSignal;
  Engine::Event<Finger> beginDragSignal;
  Engine::Event<Finger> dragSignal;
  Engine::Event<Finger> endDragSignal;

  bool enableClick = true;
  int targetAge = -1;

  // The click comes before the end of the drag: one that turned the wheel chooses nothing.
  void OnPointerClick(Engine::PointerData event) override;
  void OnBeginDrag(Engine::PointerData event) override;
  void OnDrag(Engine::PointerData event) override { dragSignal.Raise(event); }
  void OnEndDrag(Engine::PointerData event) override;

  void Fields(Engine::Archive& fields) override;

 private:
  bool m_WasDragged = false;
};

}  // namespace Game
