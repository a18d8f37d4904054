/*
 * Turns finger gestures and tool signals into camera moves and poses of one girl's face. Wire has
 * to fetch the signals before AddListeners uses them, and initCharacter has to create the
 * animation data before a tool is taken. Taking a tool brings the camera near and sets a pose;
 * laying it down gives the automatic switching back. The lash brush goes its own way through the
 * paint signal, since its pose depends on the eye it is over.
 */
#include "activities/salon/makeup/GameMakeupSceneManage.h"

#include "activities/salon/makeup/FaceCamera.h"
#include "activities/salon/makeup/ZunaMakeupControl.h"
#include "activities/salon/makeup/ZunaMakeupItemButton.h"
#include "engine/motion/Tween.h"
#include "engine/wiring/Injector.h"
#include "framework/ZunaMainController.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbCollider.h"

namespace Game {

using Brisel::ZunaMakeupControl;
using Brisel::ZunaMakeupNewControl;
using Engine::GesturePhase;
using Engine::Ref;
using Category = Brisel::ZunaMakeupCategory;

void GameMakeupSceneManage::Wire(Engine::Injector& from) {
  GameGenericSceneBase::Wire(from);
  from.Into(dragGestureSignal, pinchGestureSignal, makeupCategoryBtnClickSignal, makeupItemBtnStartDragSignal,
            makeupPaintSignal, zunaMakePaintEndSignal);
}

void GameMakeupSceneManage::AddListeners() {
  GameGenericSceneBase::AddListeners();
  dragGestureSignal->Add(this, &GameMakeupSceneManage::OnSceneDrag);
  pinchGestureSignal->Add(this, &GameMakeupSceneManage::OnScenePinch);
  makeupCategoryBtnClickSignal->Add(this, &GameMakeupSceneManage::OnMakeupCategoryClick);
  makeupItemBtnStartDragSignal->Add(this, &GameMakeupSceneManage::OnMakeupItemStartDrag);
  makeupPaintSignal->Add(this, &GameMakeupSceneManage::EyelashAnimationControl);
  zunaMakePaintEndSignal->Add(this, &GameMakeupSceneManage::OnItemEndDrag);
}

// Mirrors AddListeners pair by pair. A listener added there needs its removal here, or the signal
// could still call this scene after it has gone.
void GameMakeupSceneManage::RemoveListeners() {
  dragGestureSignal->Remove(this, &GameMakeupSceneManage::OnSceneDrag);
  pinchGestureSignal->Remove(this, &GameMakeupSceneManage::OnScenePinch);
  makeupCategoryBtnClickSignal->Remove(this, &GameMakeupSceneManage::OnMakeupCategoryClick);
  makeupItemBtnStartDragSignal->Remove(this, &GameMakeupSceneManage::OnMakeupItemStartDrag);
  makeupPaintSignal->Remove(this, &GameMakeupSceneManage::EyelashAnimationControl);
  zunaMakePaintEndSignal->Remove(this, &GameMakeupSceneManage::OnItemEndDrag);
  GameGenericSceneBase::RemoveListeners();
}

// The first call adds the control and later calls find the same one. Being virtual, it lets the
// derived room put in another control without changing initCharacter.
Ref<ZunaMakeupControl> GameMakeupSceneManage::MakeupControl() const {
  return Brisel::ZunaLoad::GetOrAddComponent<ZunaMakeupControl>(&Object());
}
Ref<ZunaMakeupControl> GameMakeupSceneManageNew::MakeupControl() const {
  return Brisel::ZunaLoad::GetOrAddComponent<ZunaMakeupNewControl>(&Object());
}

// The base call comes first because m_CurRole is used right after it. The scene keeps a reference
// to the data it hands to the animation, so PlayCharacterAnimation can change it later.
void GameMakeupSceneManage::initCharacter() {
  GameGenericSceneBase::initCharacter();
  m_CurRole->Object().SetActive(true);
  const auto& animation = m_CurRole->Animation();
  CurAniData = Engine::Make<MakeupAnimationData>();
  animation->SetAnimatorController("Makeup_animator");
  animation->SetAnimationData(CurAniData);
  animation->Play("face_standby");
  MakeupControl()->Init(m_CurRole->Body());
}

void GameMakeupSceneManage::OnSceneDrag(Engine::DragGesture drag) {
  // Decided once, from where the drag began, and kept until it ends: a finger that starts on the
  // drawer and slides onto her face does not turn her. Without a collider every drag turns her.
  if (drag.phase == GesturePhase::Started)
    isVeneerTouched = m_UICollider && Brisel::QbCollider::IsTouchCollider(Brisel::ZunaMainController::UICamera(),
                                                                          m_UICollider, drag.startPosition);
  if (drag.phase == GesturePhase::Updated && !isVeneerTouched) FaceCamera::Turn(m_CurRole->GetTransform(), drag);
  if (drag.phase == GesturePhase::Ended) isVeneerTouched = false;
}

void GameMakeupSceneManage::OnScenePinch(Engine::PinchGesture pinch) {
  // A camera move still under way would pull against the fingers.
  if (pinch.phase == GesturePhase::Started) Engine::Tween::Cancel(FaceCamera::Place());
  if (pinch.phase == GesturePhase::Updated && !isVeneerTouched)
    FaceCamera::Pinch(pinch, m_CameraNearPos, m_CameraFarPos);
}

// The button is ignored, as every category gets the same view from further away.
void GameMakeupSceneManage::OnMakeupCategoryClick(Ref<Brisel::ZunaMakeupCategoryButton>) {
  FaceCamera::FaceIt(m_CurRole->GetTransform());
  FaceCamera::MoveTo(m_CameraFarPos);
}

void GameMakeupSceneManage::OnMakeupItemStartDrag(Ref<Brisel::ZunaMakeupItemButton> button) {
  FaceCamera::FaceIt(m_CurRole->GetTransform());
  // Nothing in OnItemEndDrag moves the camera back; it stays near until a category is clicked or
  // the fingers pinch.
  FaceCamera::MoveTo(m_CameraNearPos);
  PlayCharacterAnimation(button->MakeupItemData()->Category, true);
}

void GameMakeupSceneManage::OnItemEndDrag(Category pCategory) { PlayCharacterAnimation(pCategory, false); }

// Eyeline and eyeshadow need a closed lid, so her eyes stay shut while the tool is in hand.
// Lipstick, for example, plays face_standby and turns the switch off when taken; laid down, it
// only turns the switch on again. Eyelash does nothing here, as EyelashAnimationControl poses her
// for it.
void GameMakeupSceneManage::PlayCharacterAnimation(Category category, bool OnStart) {
  const auto& animation = m_CurRole->Animation();
  if (category == Category::Eyeline || category == Category::Eyeshadow) {
    animation->Play(OnStart ? "face_close_eye" : "face_open_eye");
    animation->SetAutoSwithEnable(!OnStart);
  } else if (category != Category::None && category != Category::Eyelash) {
    if (OnStart) animation->Play("face_standby");
    CurAniData->SetEnableSwitch(!OnStart);
  }
}

// She offers the eye that is being brushed; the places where it can be touched go along.
void GameMakeupSceneManage::EyelashAnimationControl(Engine::Vector2 screenPos, Category category) {
  if (category != Category::Eyelash) return;
  const auto& animation = m_CurRole->Animation();
  const auto eye = MakeupClearTool::GetTouchClearTag(MakeupClearTag::Eye, screenPos);
  if (!eye) {
    // The exchange yields the old value, so switching is turned back on once after an eye was
    // left, not at each paint signal beside the eyes.
    if (!std::exchange(m_EyeAnimationEnable, true)) animation->SetAutoSwithEnable(true);
    return;
  }
  // Paint signals keep coming over the same eye; without this the pose would start anew with each
  // of them.
  if (eye == m_CurCollider) return;
  m_CurCollider = eye;
  m_EyeAnimationEnable = false;
  animation->SetAutoSwithEnable(false);
  // The side is read relative to the parent, so shifting the parent below cannot change it. An eye
  // at x = 0.03 counts as left: the parent goes to x = -0.04 and face_eyeblack_left plays. Exactly
  // 0 counts as right.
  const bool isLeft = eye->GetTransform().LocalPosition().x > 0;
  if (Engine::Transform* eyes = eye->GetTransform().Parent()) eyes->SetLocalPosition({isLeft ? -0.04f : 0.04f, 0, 0});
  animation->Play(isLeft ? "face_eyeblack_left" : "face_eyeblack_right");
}

void GameMakeupSceneManage::Fields(Engine::Archive& fields) {
  GameGenericSceneBase::Fields(fields);
  // m_UICollider may stay empty, since OnSceneDrag tests it first.
  fields("m_UICollider", m_UICollider)("m_CameraNearPos", m_CameraNearPos)("m_CameraFarPos", m_CameraFarPos);
}

}  // namespace Game
