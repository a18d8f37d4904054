#include "activities/salon/hair/HairSalonRotateControl.h"

#include "activities/salon/hair/HairSalonRoleControl.h"
#include "engine/physics/Collider.h"
#include "engine/wiring/Injector.h"
#include "framework/ZunaMainController.h"
#include "framework/audio/RubbingSound.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbCollider.h"

namespace Game {

using Engine::GesturePhase;

void HairSalonRotateControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(dragGestureSignal);
}

void HairSalonRotateControl::RemoveListeners() {
  SetRotateEnable(false);
  GameView::RemoveListeners();
}

void HairSalonRotateControl::SetRotateEnable(bool enable) {
  if (enable == std::exchange(m_Listens, enable)) return;
  isVeneerTouched = false;
  if (enable)
    dragGestureSignal->Add(this, &HairSalonRotateControl::OnPaintDrag);
  else
    dragGestureSignal->Remove(this, &HairSalonRotateControl::OnPaintDrag);
}

void HairSalonRotateControl::OnPaintDrag(Engine::DragGesture drag) {
  if (drag.phase == GesturePhase::Started)
    isVeneerTouched =
        Brisel::QbCollider::IsTouchCollider(Brisel::ZunaMainController::UICamera(), m_UIColldier, drag.startPosition);
  if (drag.phase == GesturePhase::Ended) isVeneerTouched = false;
  if (drag.phase != GesturePhase::Updated || isVeneerTouched || !m_RoleControl->CurRole()) return;
  Brisel::ZunaLoad::GetOrAddComponent<Brisel::RubbingSound>(&Object())->Rub(ZunaAudioID::Girl_Turning);
  Engine::Transform& girl = m_RoleControl->CurRole()->role->GetTransform();
  girl.SetLocalAngles({0, girl.LocalAngles().y - 0.5f * drag.deltaMove.x, 0});
}

void HairSalonRotateControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_RoleControl", m_RoleControl)("m_UIColldier", m_UIColldier);
}

}  // namespace Game
