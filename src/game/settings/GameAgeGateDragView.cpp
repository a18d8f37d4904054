/*
 * Passes the engine's pointer calls on as signals; the flag, set from the beginning of a drag to
 * its end, holds back the click that arrives in between.
 */
#include "game/settings/GameAgeGateDragView.h"

namespace Game {

void GameAgeGateDragView::OnPointerClick(Engine::PointerData) {
  if (enableClick && !m_WasDragged) clickSignal.Raise(&Object());
}

void GameAgeGateDragView::OnBeginDrag(Engine::PointerData event) {
  m_WasDragged = true;
  beginDragSignal.Raise(event);
}

void GameAgeGateDragView::OnEndDrag(Engine::PointerData event) {
  m_WasDragged = false;
  endDragSignal.Raise(event);
}

void GameAgeGateDragView::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("enableClick", enableClick);
}

}  // namespace Game
