#include "game/guide/QbGuideManager.h"

#include <algorithm>

#include "framework/ZunaMainController.h"
#include "framework/util/QbAction.h"
#include "game/guide/QbGuideArea.h"
#include "game/guide/QbGuideDrag.h"

namespace Game {

using Brisel::QbAction;
using Engine::Routine;
using Engine::Seconds;

namespace {

constexpr float SlideTime = 0.8f;
constexpr int FingerMaxNum = 3;

}  // namespace

Engine::Ref<QbGuideManager> QbGuideManager::Create(const Engine::Ref<Engine::Transform>& parent) {
  return Brisel::ZunaLoad::Instantiate<QbGuideManager>(
      "UI_Guide", parent ? parent : &Brisel::ZunaMainController::Canvas_UI()->GetTransform());
}

void QbGuideManager::ShowAt(const Hint& hint, const Vector3& pos) {
  hint->GetTransform().SetPosition(pos);
  hint->SetActive(true);
}

void QbGuideManager::ShowArea(const Hint& hint, Vector2 size) {
  m_GuideArea->Object().SetActive(true);
  m_GuideArea->SetArea(hint->GetTransform().LocalPosition(), size);
}
void QbGuideManager::HideArea() { m_GuideArea->Object().SetActive(false); }

void QbGuideManager::ShowFinger(const Vector3& startPos, const Vector3& endPos, bool loop) {
  HideFinger();
  m_Finger = StartRoutine(FingerTip(startPos, endPos, loop));
}

Routine QbGuideManager::FingerTip(Vector3 startPos, Vector3 endPos, bool loop) {
  co_await Seconds(0.1f);
  for (int pass = 0; loop || pass < FingerMaxNum; ++pass) {
    ShowAt(targetFinger, startPos);
    QbAction::Move(targetFinger, endPos, SlideTime, Engine::Ease::Linear);
    co_await Seconds(1.3f);
  }
  targetFinger->SetActive(false);
}

void QbGuideManager::StartOnceFingerTip(const Vector3& startPos, const Vector3& endPos) {
  HideFinger();
  ShowAt(targetFinger, startPos);
  m_Finger = StartRoutine(OnceFingerTip(endPos));
}

Routine QbGuideManager::OnceFingerTip(Vector3 endPos) {
  QbAction::Move(targetFinger, endPos, SlideTime, Engine::Ease::Linear);
  co_await Seconds(1);
  targetFinger->SetActive(false);
}

void QbGuideManager::HideFinger() {
  targetFinger->SetActive(false);
  QbAction::Stop(targetFinger);
  if (m_Finger) StopRoutine(m_Finger);
  m_Finger = nullptr;
}

void QbGuideManager::ShowTouch(const Vector3& pos) { ShowAt(targetTouch, pos); }
void QbGuideManager::ShowTouch(const Vector3& pos, Vector2 size) {
  TouchPoint->SetActive(ToucPpointEnable);
  ShowAt(targetTouch, pos);
  ShowArea(targetTouch, size);
}
void QbGuideManager::HideTouch() {
  targetTouch->SetActive(false);
  HideArea();
}

void QbGuideManager::ShowMirrorTouch(const Vector3& pos) { ShowAt(targetMirrorTouch, pos); }
void QbGuideManager::HideMirrorTouch() {
  targetMirrorTouch->SetActive(false);
  HideArea();
}

void QbGuideManager::ShowTouchAnimation(const Vector3& pos, Vector2 size) {
  ShowAt(m_HandAnimation, pos);
  ShowArea(m_HandAnimation, size);
}
void QbGuideManager::HideTouchAnimation() {
  m_HandAnimation->SetActive(false);
  HideArea();
}

void QbGuideManager::ShowHandClick(const Vector3& pos) { ShowAt(m_HandClick, pos); }
void QbGuideManager::HideHandClick() { m_HandClick->SetActive(false); }

void QbGuideManager::Follow(const Engine::Ref<Engine::Transform>& target) {
  m_Followed = target;
  LateEachFrame();
}

void QbGuideManager::LateEachFrame() {
  if (m_Followed) GetTransform().SetPosition(m_Followed->Position());
}

void QbGuideManager::Hide() {
  m_Followed = nullptr;
  HideFinger();
  HideTip();
  HideTouch();
  HideTouchAnimation();
  HideHandClick();
  HideMirrorTouch();
  m_GuideDrag->Stop();
}

bool QbGuideManager::IsShown() const {
  const Hint hints[] = {targetFinger,    targetTouch, targetMirrorTouch,
                        m_HandAnimation, m_HandClick, &m_GuideDrag->Object()};
  return std::ranges::any_of(hints, [](const Hint& hint) { return hint->IsActive(); });
}

void QbGuideManager::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_Tip", m_Tip)("m_GuideDrag", m_GuideDrag)("m_GuideArea", m_GuideArea)("targetFinger", targetFinger);
  fields("targetTouch", targetTouch)("targetMirrorTouch", targetMirrorTouch)("m_HandAnimation", m_HandAnimation);
  fields("m_HandClick", m_HandClick)("TouchPoint", TouchPoint);
}

}  // namespace Game
