#include "framework/lists/ZunaScrollDragButton.h"

#include <cmath>

#include "engine/canvas/GridLayout.h"
#include "engine/world/Transform.h"
#include "framework/ZunaMainController.h"
#include "framework/util/QbCollider.h"

namespace Brisel {

using Engine::PointerData;

void ZunaScrollDragButton::WhenStarted() {
  ZunaUIDragButton::WhenStarted();
  if (!m_ScrollView) m_ScrollView = GetAbove<ZunaScrollControl>();
  m_StartParent = m_DragTrans->Parent();
  m_StartRotation = m_DragTrans->LocalRotation();
  m_StartScale = m_DragTrans->LocalScale();
}

void ZunaScrollDragButton::InitStatus() {
  LeaveToOthers();
  m_InDrag = false;
  CurMoveType = DragMoveType::Both;
}

void ZunaScrollDragButton::OnClick() {
  ZunaUIDragButton::OnClick();
  m_ScrollView->StopMove();
}

void ZunaScrollDragButton::OnQbDragStart(PointerData eventData) {
  if (!m_EnableDrag || m_InDrag || m_ScrollView->InDrag) return;  // other fingers wait their turn
  m_InDrag = true;
  m_IsOut = false;
  OnButtonPress(false);
  m_ScrollView->InDrag = true;
  m_ScrollView->SetGridEnable(false);

  CurMoveType = DragMoveType::None;
  DragStartPos = eventData->pressPosition;  // a slow finger has come only one pixel further by now
  if (m_DragTrans->Parent() == m_StartParent) startSiblingIndex = m_DragTrans->SiblingIndex();  // else it lies outside
  m_ScrollView->StopMove();
  if (!m_EnableMove) m_ScrollView->OnDragStart(eventData);
}

DragMoveType ZunaScrollDragButton::GetMoveType(Engine::Vector2 start, Engine::Vector2 end) const {
  if (m_DefaultDragType == DragMoveType::Both) return DragMoveType::Both;
  const Engine::Vector2 way = end - start;
  if (way.x * way.x + way.y * way.y <= MinOffset) return DragMoveType::None;
  const float angle = std::atan2(std::abs(way.y), std::abs(way.x)) / Engine::Radians;
  return angle > MaxAngel ? DragMoveType::Vertical : DragMoveType::Horizontal;
}

void ZunaScrollDragButton::OnQbDragMove(PointerData eventData) {
  if (!m_InDrag) return;
  if (!m_EnableMove) return m_ScrollView->OnDrag(eventData);
  if (CurMoveType == DragMoveType::None) DecideWay(eventData);
  if (!m_InDrag || CurMoveType == DragMoveType::None) return;  // it may have been refused
  if (m_IsOut) {
    if (m_EnableSetPos) FollowFinger(eventData);
  } else {
    m_DragTrans->SetSiblingIndex(startSiblingIndex);
    m_ScrollView->OnDrag(eventData);
  }
}

void ZunaScrollDragButton::DecideWay(PointerData eventData) {
  const DragMoveType way = GetMoveType(DragStartPos, eventData->position);
  if (way == m_ScrollView->DragType()) {
    CurMoveType = way;
    OnButtonPress(false);
    m_ScrollView->OnDragStart(eventData);
  } else if (way == m_DefaultDragType) {
    CurMoveType = way;
    PullOut(eventData);
  }
}

void ZunaScrollDragButton::PullOut(PointerData eventData) {
  m_IsOut = true;
  if (m_DragTrans->Parent() == m_StartParent) m_ScrollView->NoteOrder();
  m_DragTrans->SetParent(&m_ScrollView->DragRootObj()->GetTransform());
  m_DragTrans->SetAsLast();
  FollowFinger(eventData);
  OnStartDarg();
}

void ZunaScrollDragButton::OnQbDragEnd(PointerData eventData) {
  if (!m_InDrag) return;
  const bool wasOut = std::exchange(m_IsOut, false);
  m_InDrag = false;
  CurMoveType = DragMoveType::Both;
  m_ScrollView->InDrag = false;
  if (!wasOut) {
    m_DragTrans->SetSiblingIndex(startSiblingIndex);
    m_ScrollView->OnDragEnd(eventData);
    m_ScrollView->SetGridEnable(true);
  } else if (GoesBack(eventData)) {
    GoBack();
  } else {
    m_ScrollView->UpdateGrid(true);
  }
}

// One that was not dropped by the player goes back in any case.
bool ZunaScrollDragButton::GoesBack(PointerData eventData) const {
  if (!eventData || eventData->cancelled) return true;
  if (AutoBack || !m_EnableSetPos || !m_ScrollView->Enable_Stay_Outside) return true;
  return QbCollider::IsTouchCollider(ZunaMainController::UICamera(), m_ScrollView->GetCollider(), eventData->position);
}

void ZunaScrollDragButton::GoBack() {
  const bool isWhole = &*m_DragTrans == &GetTransform();  // a part of it has no place in the list
  if (!m_ScrollView->Enable_Insert_Action || !isWhole) return void(StartRoutine(MoveBackToList()));
  PutBack();
  m_ScrollView->UpdateGrid(true);
}

void ZunaScrollDragButton::PutBack() {
  const bool liesInGrid = m_StartParent == &m_ScrollView->GridGroup()->GetTransform();
  if (liesInGrid) startSiblingIndex = m_ScrollView->PlaceOf(&Object());
  m_DragTrans->SetParent(m_StartParent);
  m_DragTrans->SetSiblingIndex(startSiblingIndex);
  m_DragTrans->SetLocalRotation(m_StartRotation);
  m_DragTrans->SetLocalScale(m_StartScale);
}

Engine::Routine ZunaScrollDragButton::MoveBackToList() {
  m_InDrag = true;
  PutBack();
  co_await MoveBack();
}

void ZunaScrollDragButton::OnMoveBackFinish() {
  ZunaUIDragButton::OnMoveBackFinish();
  m_ScrollView->SetGridEnable(true);
}

void ZunaScrollDragButton::WhenDisabled() {
  LeaveToOthers();
  ZunaUIDragButton::WhenDisabled();
}

void ZunaScrollDragButton::LeaveToOthers() {
  if (!m_InDrag || !m_ScrollView || m_ScrollView->IsDestroyed()) return;
  m_ScrollView->InDrag = false;
  if (!m_IsOut) m_ScrollView->OnDragEnd(nullptr);
  m_ScrollView->SetGridEnable(true);
}

void ZunaScrollDragButton::ReturnAtOnce() {
  if (std::exchange(m_IsOut, false)) PutBack();
  CurMoveType = DragMoveType::Both;
  ZunaUIDragButton::ReturnAtOnce();
}

void ZunaScrollDragButton::Fields(Engine::Archive& fields) {
  ZunaUIDragButton::Fields(fields);
  fields("m_EnableMove", m_EnableMove)("m_DefaultDragType", m_DefaultDragType)("m_ScrollView", m_ScrollView);
  fields("m_EnableSetPos", m_EnableSetPos)("AutoBack", AutoBack)("MaxAngel", MaxAngel);
}

}  // namespace Brisel
