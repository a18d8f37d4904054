#include "framework/buttons/ZunaUIDragButton.h"

#include "engine/world/Transform.h"
#include "framework/TouchLock.h"
#include "framework/util/QbAction.h"
#include "framework/util/QbTool.h"

namespace Brisel {

using Engine::PointerData;

void ZunaUIDragButton::WhenStarted() {
  ZunaUINormalButton::WhenStarted();
  if (!m_DragTrans) m_DragTrans = &GetTransform();
  m_StartPos = m_DragTrans->Position();
}

bool ZunaUIDragButton::IsTouchEnabled() const { return !m_InDrag && ZunaUINormalButton::IsTouchEnabled(); }

void ZunaUIDragButton::OnButtonPress(bool press) {
  if (press && !m_InDrag) {
    m_StartPos = m_DragTrans->Position();
    m_StartLocalPos = m_DragTrans->LocalPosition();
  }
  ZunaUINormalButton::OnButtonPress(press);
}

void ZunaUIDragButton::OnPointerClick(PointerData event) {
  if (!event || !event->dragging) ZunaUINormalButton::OnPointerClick(event);
}

void ZunaUIDragButton::OnQbDragStart(PointerData) {
  if (m_InDrag) return;
  m_InDrag = true;
  OnButtonPress(false);
}

void ZunaUIDragButton::OnQbDragMove(PointerData eventData) {
  if (m_InDrag) FollowFinger(eventData);
}

// It stays as far from the camera as it is, or nobody would see it.
void ZunaUIDragButton::FollowFinger(PointerData eventData) {
  const float depth = QbTool::GetUIToScreenPos(m_DragTrans->Position()).z;
  m_DragTrans->SetPosition(QbTool::GetScreenToUIWorldPos({eventData->position.x, eventData->position.y, depth}));
}

void ZunaUIDragButton::StopDrag(PointerData) {
  if (m_InDrag) StartRoutine(MoveBack());
}

Engine::Routine ZunaUIDragButton::MoveBack() {
  {
    const TouchLock lock;
    if (m_EnableBackAnimation) {
      constexpr float Speed = 30;  // units of the world a second
      const float duration = Engine::Distance(m_DragTrans->Position(), m_StartPos) / Speed;
      QbAction::MoveLocal(&m_DragTrans->Object(), m_StartLocalPos, duration, Engine::Ease::Linear);
      co_await Engine::Seconds(duration);
    } else {
      m_DragTrans->SetLocalPosition(m_StartLocalPos);
    }
  }
  OnMoveBackFinish();
}

void ZunaUIDragButton::OnMoveBackFinish() {
  m_InDrag = false;
  OnButtonPress(false);
}

void ZunaUIDragButton::WhenDisabled() {
  ZunaUINormalButton::WhenDisabled();
  if (m_InDrag && !IsDestroyed()) ReturnAtOnce();
}

void ZunaUIDragButton::ReturnAtOnce() {
  QbAction::Stop(&m_DragTrans->Object());
  m_DragTrans->SetLocalPosition(m_StartLocalPos);
  OnMoveBackFinish();
}

void ZunaUIDragButton::Fields(Engine::Archive& fields) {
  ZunaUINormalButton::Fields(fields);
  fields("m_EnableBackAnimation", m_EnableBackAnimation)("m_DragTrans", m_DragTrans);
}

}  // namespace Brisel
