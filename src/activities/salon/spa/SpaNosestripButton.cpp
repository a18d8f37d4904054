/*
 * Takes the strip through two drags: after the first it slides onto the nose, after the second
 * onto the tray. InUsing tells EndWork which of the two has ended, and canDrag refuses touches
 * from a release until the progress bar is full. The owner has to set OnDragEnd and OnMoveEnd
 * before the first drag. It must also call PrepareRemove once the strip is on the nose, because
 * that supplies the tray place and starts the wait that allows the second drag.
 */
#include "activities/salon/spa/SpaNosestripButton.h"

#include <algorithm>

#include "activities/salon/spa/SpaCharacterControl.h"
#include "activities/salon/spa/SpaData.h"
#include "activities/salon/spa/SpaPlantControl.h"
#include "activities/salon/spa/SpaSlide.h"
#include "engine/canvas/Image.h"
#include "engine/world/World.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"

namespace Game {

using Engine::Routine;

void SpaNosestripButton::StartWork() {
  SpaDragButton::StartWork();
  // Ends the blinking of WaitForRemve, which has no end of its own. It may stop in a dim phase, so
  // the picture is made opaque again below.
  if (m_Waiting) StopRoutine(m_Waiting);
  m_Waiting = nullptr;
  m_Picture->SetAlpha(1);
  if (InUsing) Brisel::ZunaAudio::PlaySound(ZunaAudioID::Spa_NosestripDown, false);
}

// Once it is ready a tap pulls it off, too.
void SpaNosestripButton::OnClick() {
  SpaDragButton::OnClick();
  if (!InUsing) return;
  // A whole drag without an event, so the code behind these two calls has to cope with null. While
  // the bar is filling, canDrag is false: the start is refused, and the end finds no tool in hand.
  OnQbDragStart(nullptr);
  OnQbDragEnd(nullptr);
}

// It goes on from where it is let go.
void SpaNosestripButton::OnQbDragEnd(Engine::PointerData eventData) {
  m_StartLocalPos = GetTransform().LocalPosition();
  SpaDragButton::OnQbDragEnd(eventData);
}

void SpaNosestripButton::EndWork() {
  canDrag = false;
  if (InUsing) {
    SpaDragButton::EndWork();
    StartRoutine(Remove());
  } else {
    // The base EndWork is left out on this branch, so her eyes stay closed and she can't be turned
    // until the strip is pulled off.
    InUsing = true;
    OnDragEnd();
    StartRoutine(PasteOn());
  }
}

Routine SpaNosestripButton::PasteOn() {
  co_await Engine::NextFrame();  // the drag has ended
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Spa_NosestripUp, false);
  // EndPos is a local position under this parent, so the change has to come before the slide. It
  // also takes the strip off the shelf that OnDragEnd has just hidden.
  GetTransform().SetParent(m_PlantControl->Parent());
  co_await MoveTo(EndPos, 1);
  OnMoveEnd(true);
}

void SpaNosestripButton::PrepareRemove(const Engine::Ref<Engine::Transform>& posTrans) {
  m_TrayPlace = posTrans;
  m_Waiting = StartRoutine(WaitForRemve());
}

float SpaNosestripButton::GetProcessBarValue() const {
  return m_ProcessImage->Object().IsActive() ? m_ProcessImage->FillAmount() : 0;
}
void SpaNosestripButton::SetProcessBarValue(float pValue) { m_ProcessImage->SetFillAmount(pValue); }

Routine SpaNosestripButton::WaitForRemve() {
  constexpr float ASecond = 0.6f;
  const Engine::Ref<Engine::GameObject> bar = m_ProcessImage->Object().Parent();
  // Shown before the loop, since GetProcessBarValue answers 0 for an inactive image and the value
  // would then never reach 1.
  bar->SetActive(true);
  while (GetProcessBarValue() < 1) {
    // Grows by 0.6 a second, so an empty bar takes about 1.7 seconds; a frame of 0.02 seconds adds
    // 0.012. The limit of 1 ends the loop exactly.
    SetProcessBarValue(std::min(GetProcessBarValue() + Engine::TheWorld().FrameTime() * ASecond, 1.f));
    co_await Engine::NextFrame();
  }
  bar->SetActive(false);
  canDrag = true;
  for (bool on = false;; on = !on) {
    m_Picture->SetAlpha(on ? 1 : 0.35f);
    co_await Engine::Seconds(0.5f);
  }
}

Routine SpaNosestripButton::Remove() {
  co_await Engine::NextFrame();
  Girl().PlayFaceEffect();
  Girl().Character()->Animation()->SwitchAnimation();
  // Under its new parent the slide goes to a zero position, which is the tray place itself.
  GetTransform().SetParent(m_TrayPlace);
  co_await MoveTo({}, 0.9f);
  OnMoveEnd(false);
}

Routine SpaNosestripButton::MoveTo(Engine::Vector3 pos, float scale) {
  // SpaSlide gives the duration, which the scaling shares, so the caller goes on when both are
  // done.
  const float duration = SpaSlide(*this, pos, 0.001f);
  Engine::Tween::Scale(*this, {scale, scale, scale}, duration).Ease(Engine::Ease::OutQuad);
  co_await Engine::Seconds(duration);
}

void SpaNosestripButton::Fields(Engine::Archive& fields) {
  SpaDragButton::Fields(fields);
  fields("EndPos", EndPos)("m_ProcessImage", m_ProcessImage)("m_Picture", m_Picture);
}

}  // namespace Game
