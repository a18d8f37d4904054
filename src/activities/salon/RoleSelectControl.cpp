/*
 * Slides the buttons of the line and of the treatment in and out at the sides. The sign of Edge
 * tells where: the map and select buttons are in sight at 65 and away at -65, the next button the
 * other way round.
 */
#include "activities/salon/RoleSelectControl.h"

#include "framework/util/QbTransformExtensions.h"
#include "game/shell/MoveButton.h"

namespace Game {
namespace {
constexpr float Edge = 65;  // of the buttons, in sight
}

void RoleSelectControl::LeaveLine() {
  MoveButton(m_MapButton, -Edge);
  // Switched off only when the move is done, or it would vanish at once.
  MoveButton(m_NextButton, Edge, [this] { m_NextButton->Object().SetActive(false); });
}

void RoleSelectControl::OfferReturn() { MoveButton(m_SelectButton, Edge); }
void RoleSelectControl::EndReturn() { MoveButton(m_SelectButton, -Edge); }

void RoleSelectControl::EnterLine() {
  m_NextButton->Object().SetActive(true);
  // Put out of sight first, so that it slides in from the side wherever it was before.
  Brisel::QbPosition::SetLocal_X(&m_NextButton->GetTransform(), Edge);
  MoveButton(m_NextButton, -Edge);
  MoveButton(m_MapButton, Edge);
}

void RoleSelectControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_SelectButton", m_SelectButton)("m_MapButton", m_MapButton)("m_NextButton", m_NextButton);
}

}  // namespace Game
