#include "game/dressup/DressupView.h"

#include <algorithm>
#include <cmath>

#include "engine/render/Camera.h"
#include "engine/wiring/Injector.h"
#include "engine/world/World.h"
#include "framework/ZunaMainController.h"
#include "framework/audio/RubbingSound.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbAction.h"
#include "framework/util/QbCollider.h"
#include "framework/util/QbTransformExtensions.h"

namespace Game {

using Brisel::QbAction;
using Brisel::QbPosition;
using Brisel::ZunaMainController;
using Engine::Ease;
using Engine::GesturePhase;
using Engine::Vector3;

namespace {

Engine::Transform& Eye() { return ZunaMainController::MainCamera()->GetTransform(); }
Engine::Ref<Engine::GameObject> EyeObject() { return &ZunaMainController::MainCamera()->Object(); }

float Between(float value, float one, float other) {
  return std::clamp(value, std::min(one, other), std::max(one, other));
}

}  // namespace

void DressupView::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(dragSignal, pinchSignal);
}

void DressupView::AddListeners() {
  GameView::AddListeners();
  dragSignal->Add(this, &DressupView::OnSceneDrag);
  pinchSignal->Add(this, &DressupView::OnScenePinch);
}

void DressupView::RemoveListeners() {
  dragSignal->Remove(this, &DressupView::OnSceneDrag);
  pinchSignal->Remove(this, &DressupView::OnScenePinch);
  GameView::RemoveListeners();
}

void DressupView::NoteOrigin() {
  m_CameraOriginPos = Eye().Position();
  m_CameraOriginAngles = Eye().Angles();
}

void DressupView::ResetCameraAndCharaceter(const Role& girl, const std::string& categoryId) {
  constexpr float Time = 0.8f;
  QbAction::RotateTo(&girl->Object(), {}, 0.5f, Ease::Linear);
  if (categoryId == "shoes") {
    QbAction::Move(EyeObject(), m_Camera_Pos_Shoes, Time, Ease::InOutQuad);
  } else if (categoryId.starts_with("accessories")) {
    QbAction::Move(EyeObject(), m_Camera_Pos_Acessory, Time, Ease::InOutQuad);
  } else {
    QbAction::Move(EyeObject(), m_CameraOriginPos, Time, Ease::InOutQuad);
    QbAction::RotateTo(EyeObject(), m_CameraOriginAngles, Time, Ease::InOutQuad);
  }
}

void DressupView::ShowTurnHint() {
  using Brisel::ZunaLoad;
  if (!dressGuide)
    dressGuide =
        ZunaLoad::InstantiateOrCreate("character_rotate_arrow", &GetTransform(), ZunaLoad::TransStayOption::Local);
  dressGuide->SetActive(true);
}
void DressupView::HideTurnHint() {
  if (dressGuide) dressGuide->SetActive(false);
}

bool DressupView::TouchesPanel(Engine::Vector2 position) const {
  return m_UICollider && Brisel::QbCollider::IsTouchCollider(ZunaMainController::UICamera(), m_UICollider, position);
}

void DressupView::OnSceneDrag(Engine::DragGesture gesture) {
  if (gesture.phase == GesturePhase::Started && canDrag) StartDrag(gesture);
  if (gesture.phase == GesturePhase::Updated && canDrag && !isVeneerTouched && targetRole &&
      !Engine::Tween::IsRunning(targetRole)) {
    if (m_IsDragRotating)
      Turn(gesture.deltaMove.x);
    else if (canDragUP)
      Lift(gesture.deltaMove.y);
  }
  if (gesture.phase != GesturePhase::Ended) return;
  isVeneerTouched = false;
  targetRole = nullptr;
}

void DressupView::StartDrag(const Engine::DragGesture& gesture) {
  isVeneerTouched = TouchesPanel(gesture.startPosition);
  m_IsDragRotating = std::abs(gesture.deltaMove.x) > std::abs(gesture.deltaMove.y);
  const auto hits = Brisel::QbCollider::GetHitList(gesture.startPosition);
  targetRole = hits.empty() ? nullptr : hits.front().collider->GetAbove<Brisel::ZunaRoleEntity>();  // or her rug
  if (m_IsDragRotating && targetRole) QbAction::Stop(&targetRole->Object());
}

void DressupView::Turn(float way) {
  constexpr float DegreesAPixel = -0.5f;
  HideTurnHint();
  Brisel::ZunaLoad::GetOrAddComponent<Brisel::RubbingSound>(&Object())->Rub(ZunaAudioID::Girl_Turning);
  Engine::Transform& girl = targetRole->GetTransform();
  girl.SetLocalAngles(girl.LocalAngles() + Vector3(0, DegreesAPixel * way, 0));
}

void DressupView::Lift(float way) {
  QbPosition::Add_Y(&Eye(), Engine::TheWorld().FrameTime() * way * -0.08f);
  CheckCameraPosY();
}

void DressupView::OnScenePinch(Engine::PinchGesture gesture) {
  if (gesture.phase == GesturePhase::Started && canPinch) {
    isVeneerTouched = TouchesPanel(gesture.position);
    if (!isVeneerTouched) QbAction::Stop(EyeObject());
  }
  if (gesture.phase == GesturePhase::Updated && canPinch && !isVeneerTouched) Zoom(gesture.delta);
  if (gesture.phase == GesturePhase::Ended) isVeneerTouched = false;
}

void DressupView::Zoom(float way) {
  if (std::abs(Eye().Angles().x - m_CameraOriginAngles.x) > 0.01f)
    QbAction::RotateToX(EyeObject(), m_CameraOriginAngles.x, 0.2f, Ease::Linear);
  const Vector3 nearEnd = NearEnd(), farEnd = m_CameraFarPos;
  const Vector3 place = Eye().LocalPosition() - (farEnd - nearEnd) * (way * Engine::TheWorld().FrameTime() * 0.15f);
  Eye().SetPosition({Between(place.x, nearEnd.x, farEnd.x), Between(place.y, nearEnd.y, farEnd.y),
                     Between(place.z, nearEnd.z, farEnd.z)});
  CheckCameraPosY();
}

// Far away it shows her whole and has no height to choose; the nearer it is, the further it goes up and down.
void DressupView::CheckCameraPosY() {
  const Vector3 eye = Eye().Position();
  const float nearness = (m_CameraFarPos.z - eye.z) / (m_CameraFarPos.z - m_CameraNearPos.z);
  const float upper = Drag_Max_Y - (1 - nearness) * (Drag_Max_Y - m_CameraFarPos.y);
  const float lower = upper - nearness * (Drag_Max_Y - Drag_Min_Y);
  QbPosition::Set_Y(&Eye(), Between(eye.y, lower, upper));
}

void DressupView::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_UICollider", m_UICollider)("m_CameraFarPos", m_CameraFarPos)("m_CameraNearPos", m_CameraNearPos);
  fields("m_Camera_Pos_Shoes", m_Camera_Pos_Shoes)("m_Camera_Pos_Acessory", m_Camera_Pos_Acessory);
  fields("Drag_Max_Y", Drag_Max_Y)("Drag_Min_Y", Drag_Min_Y);
}

}  // namespace Game
