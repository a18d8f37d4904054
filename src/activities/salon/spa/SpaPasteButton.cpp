/*
 * Lets a slice be dragged onto her eyes and, after PrepareRemove, off again onto the tray. A
 * release starts the slide that m_Status calls for, and the status is Freeze while the slice is on
 * its way. Each slide ends in a callback, so onPasteFinished and onRemoveFinished must both be set
 * before the slice is touched.
 */
#include "activities/salon/spa/SpaPasteButton.h"

#include "activities/salon/spa/SpaCharacterControl.h"
#include "activities/salon/spa/SpaData.h"
#include "activities/salon/spa/SpaPlantControl.h"
#include "activities/salon/spa/SpaSlide.h"
#include "engine/canvas/Image.h"
#include "engine/world/Transform.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/util/QbTool.h"

namespace Game {

using Engine::Routine;

void SpaPasteButton::WhenStarted() {
  Component::WhenStarted();
  m_OriginParent = GetTransform().Parent();
  m_PlantControl = GetAbove<SpaPlantControl>();
}

void SpaPasteButton::SetScale(float scale) { GetTransform().SetLocalScale({scale, scale, scale}); }

void SpaPasteButton::OnPointerDown(Engine::PointerData) {
  if (!CanTouch()) return;
  // Set only for an accepted touch, so the drag and release of a refused one do nothing.
  m_IsHeld = true;
  m_PlantControl->HideWay();
  SetScale(1.1f);
  SpaData& data = SpaData::Instance();
  data.m_CharacterControl->SetEyeOpenEnable(false);
  data.m_CharacterControl->FaceToCamera();
  // These stay as they are after the release; SpaMaskControl sets them back when the last slice is
  // off.
  data.canDrag = false;
  data.isPasteMask = true;
}

void SpaPasteButton::OnDrag(Engine::PointerData event) {
  if (!m_IsHeld) return;
  // The event has only x and y, so the slice's own screen depth is kept for the way back into the
  // world.
  const float depth = Brisel::QbTool::GetUIToScreenPos(GetTransform().Position()).z;
  GetTransform().SetPosition(Brisel::QbTool::GetScreenToUIWorldPos({event->position.x, event->position.y, depth}));
}

void SpaPasteButton::OnPointerUp(Engine::PointerData) {
  if (std::exchange(m_IsHeld, false)) StartRoutine(m_Status == Status::Remove ? Remove() : Paste());
}

Routine SpaPasteButton::Paste() {
  m_Status = Status::Freeze;
  // The free places are local to the first parent, so the slice returns there before its position
  // is compared with them.
  GetTransform().SetParent(m_OriginParent);
  // The place leaves the list as the slide begins, so another slice let go meanwhile is given a
  // different one.
  co_await MoveIconTo(SpaData::Instance().GetCucumberNearPos(GetTransform().LocalPosition()));
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Spa_NosestripUp, false);
  GetTransform().SetParent(m_PlantControl->Parent());  // it stays when the shelf goes
  SetScale(1);
  onPasteFinished();
}

void SpaPasteButton::PrepareRemove(const Engine::Ref<Engine::Transform>& posTrans) {
  m_TrayPosTrans = posTrans;
  m_Status = Status::Remove;
  m_Blinking = StartRoutine(PromptForRemove());
}

Routine SpaPasteButton::PromptForRemove() {
  for (bool on = false;; on = !on) {
    // Waits before the first change, so the slice stays opaque for half a second and then dims.
    co_await Engine::Seconds(0.5f);
    m_IconImage->SetAlpha(on ? 1 : 0.35f);
  }
}

Routine SpaPasteButton::Remove() {
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Spa_NosestripDown, false);
  // Stopped before the alpha is reset, or the next blink could dim the slice on its way to the
  // tray.
  StopRoutine(m_Blinking);
  m_IconImage->SetAlpha(1);
  m_Status = Status::Freeze;
  GetTransform().SetParent(m_TrayPosTrans);
  co_await MoveIconTo({});
  SetScale(0.6f);
  onRemoveFinished();
}

Routine SpaPasteButton::MoveIconTo(Engine::Vector3 pos) {
  // SpaSlide starts the movement and returns its length; waiting that long keeps the callers' next
  // steps until the slice has arrived.
  co_await Engine::Seconds(SpaSlide(*this, pos, 0.001f, Engine::Ease::InOutQuad));
}

void SpaPasteButton::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_IconImage", m_IconImage);
}

}  // namespace Game
