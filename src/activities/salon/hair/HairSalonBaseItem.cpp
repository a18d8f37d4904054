/*
 * Carries a tool through one drag: taking it sets m_InHand, EachFrame then calls Work, and LetGo
 * ends it, whether the finger lifts, the tool is disabled or its work is done. A wash tool also
 * counts the places it has reached, and its Finish sends the signals that move the shelf on.
 */
#include "activities/salon/hair/HairSalonBaseItem.h"

#include "activities/salon/hair/HairSalonAllItemView.h"
#include "activities/salon/hair/HairSalonRoleControl.h"
#include "activities/salon/hair/HairSalonSignals.h"
#include "activities/salon/hair/HairsalonWaterControl.h"
#include "engine/wiring/Injector.h"

namespace Game {

void HairSalonBaseItem::OnRegister() {
  ZunaUIDragButton::OnRegister();
  m_RoleControl = GetAbove<HairSalonRoleControl>();
  m_Shelf = GetAbove<HairSalonAllItemView>();
}

// Whoever only taps it sees where it is to go.
void HairSalonBaseItem::OnClick() {
  ZunaUIDragButton::OnClick();
  if (m_Shelf) m_Shelf->ShowWay(*this);
}

void HairSalonBaseItem::OnQbDragStart(Engine::PointerData eventData) {
  // A finished tool cannot be taken again until Clear.
  if (!m_EnableDrag || m_Finished || m_InDrag) return;
  ZunaUIDragButton::OnQbDragStart(eventData);
  m_InHand = true;
  if (m_Shelf) m_Shelf->HideWay();
  WhenTaken();
}

void HairSalonBaseItem::OnQbDragMove(Engine::PointerData eventData) {
  // After Finish the finger may still be moving on the glass; the tool no longer follows it.
  if (m_InHand) ZunaUIDragButton::OnQbDragMove(eventData);
}

void HairSalonBaseItem::EachFrame() {
  if (m_InHand) Work();
}

void HairSalonBaseItem::OnQbDragEnd(Engine::PointerData eventData) {
  // The finger's own release after Finish ends here, as the tool has already been let go.
  if (!m_InHand) return;
  LetGo();
  ZunaUIDragButton::OnQbDragEnd(eventData);
}

void HairSalonBaseItem::WhenDisabled() {
  // A tool that is switched off in the hand is let go here. While it is being destroyed the hook
  // is not called.
  if (!IsDestroyed()) LetGo();
  ZunaUIDragButton::WhenDisabled();
}

void HairSalonBaseItem::LetGo() {
  // The flag is cleared before the call, so WhenLetGo runs once for each taking.
  if (std::exchange(m_InHand, false)) WhenLetGo();
}

void HairSalonBaseItem::Fields(Engine::Archive& fields) {
  ZunaUIDragButton::Fields(fields);
  fields("Trigger", Trigger)("dragRoatationZ", dragRoatationZ)("m_EnableDrag", m_EnableDrag);
}

void HairSalonWashTool::Wire(Engine::Injector& from) {
  HairSalonBaseItem::Wire(from);
  from.Into(toNextStepSignal, completePsSignal);
}

std::optional<Engine::Vector3> HairSalonWashTool::Goal() const { return m_WaterControl->MissingPlace(Step()); }

Engine::Vector3 HairSalonWashTool::Tip() const {
  return m_WaterControl->PlaceFor(Step(), HairSalonBaseItem::Tip(), GetTransform().Position());
}

void HairSalonWashTool::Count(int& done) {
  if (m_Finished || done >= m_WaterControl->Count()) return;
  // With 5 places, the fifth call ends the step, and later ones stop at the check above.
  if (++done == m_WaterControl->Count()) WhenFinished();
}

void HairSalonWashTool::OnQbDragEnd(Engine::PointerData eventData) {
  // Has to come before the base call, after which InHand is false.
  if (InHand() && !m_Finished) m_WaterControl->ShowMissing(Step());
  HairSalonBaseItem::OnQbDragEnd(eventData);
}

void HairSalonWashTool::Finish() {
  // Set first, so that the drag end below does not point out places still to do.
  m_Finished = true;
  OnQbDragEnd(nullptr);
  // The effect for this step is started before the shelf is told to move on.
  completePsSignal->Dispatch(Step());
  toNextStepSignal->Dispatch(Step());
}

void HairSalonWashTool::Fields(Engine::Archive& fields) {
  HairSalonBaseItem::Fields(fields);
  fields("m_WaterControl", m_WaterControl);
}

}  // namespace Game
