#include "framework/buttons/ZunaUINormalButton.h"

#include <utility>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/motion/Tween.h"
#include "engine/render/Camera.h"
#include "engine/render/Sprite.h"
#include "engine/wiring/Injector.h"
#include "framework/ZunaMainController.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/buttons/ButtonSignals.h"

namespace Brisel {

void ZunaUINormalButton::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(uiButtonClickSignal, uiButtonTriggerClickSignal);
}

void ZunaUINormalButton::OnRegister() {
  GameView::OnRegister();
  m_OriginalScale = GetTransform().LocalScale();
  if (!m_MainImage) m_MainImage = GetBelow<Engine::Image>(Engine::Include::Inactive);
  if (m_MainImage) m_OriginalSprite = m_MainImage->GetSprite();
}

void ZunaUINormalButton::AddListeners() {
  GameView::AddListeners();
  uiButtonTriggerClickSignal->Add(this, &ZunaUINormalButton::OnTriggerClick);
}

void ZunaUINormalButton::RemoveListeners() {
  uiButtonTriggerClickSignal->Remove(this, &ZunaUINormalButton::OnTriggerClick);
  GameView::RemoveListeners();
}

Engine::Ref<Engine::Camera> ZunaUINormalButton::uiCamera() const {
  const Engine::Ref<Engine::Canvas> canvas = m_MainImage ? m_MainImage->GetCanvas() : nullptr;
  return canvas ? canvas->GetCamera() : nullptr;
}

bool ZunaUINormalButton::IsTouchEnabled() const { return ZunaMainController::TouchEnable(); }

void ZunaUINormalButton::OnPointerDown(Engine::PointerData) {
  m_IsHeld = true;
  OnButtonPress(true);
}

void ZunaUINormalButton::OnPointerUp(Engine::PointerData) {
  m_IsHeld = false;
  OnButtonPress(false);
}

// No finger tells it any more that it left.
void ZunaUINormalButton::WhenDisabled() {
  GameView::WhenDisabled();
  if (std::exchange(m_IsHeld, false) && !IsDestroyed()) OnButtonPress(false);
}

void ZunaUINormalButton::OnPointerClick(Engine::PointerData) {
  if (IsTouchEnabled() && handleClick) OnClick();
}

void ZunaUINormalButton::OnButtonPress(bool press) {
  if (press && !IsTouchEnabled()) return;
  if (press) PlayClickAudio(AudioPlayType::PressDown);
  if (pressScale.Used()) ScaleOnPress(press);
  if (pressSprite.Used()) SwitchSpriteOnPress(press);
}

void ZunaUINormalButton::ScaleOnPress(bool press) {
  constexpr float Seconds = 0.15f;
  if (m_UniqueId != std::numeric_limits<std::int32_t>::max()) Engine::Tween::Cancel(Object(), m_UniqueId);
  const Engine::Vector3 scale = press ? m_OriginalScale * pressScale.Value() : m_OriginalScale;
  m_UniqueId = Engine::Tween::Scale(Object(), scale, Seconds).Unscaled().Id();
}

void ZunaUINormalButton::Rest() {
  if (pressScale.Used()) GetTransform().SetLocalScale(m_OriginalScale);
  if (pressSprite.Used()) SwitchSpriteOnPress(false);
}

void ZunaUINormalButton::SwitchSpriteOnPress(bool press) {
  if (m_MainImage) m_MainImage->SetSprite(press ? pressSprite.Value() : m_OriginalSprite);
}

void ZunaUINormalButton::PlayClickAudio(AudioPlayType when) const {
  if (when != audioPlayType) return;
  if (clickAudio.FirstUsed())
    ZunaAudio::PlaySound(clickAudio.First(), false);
  else
    ZunaAudio::PlaySound(clickAudio.Second(), false);
}

void ZunaUINormalButton::OnClick() {
  PlayClickAudio(AudioPlayType::Click);
  uiButtonClickSignal->Dispatch(this);
  OnClickEvent.Raise(this);
}

void ZunaUINormalButton::OnTriggerClick(ZunaUIButtonIDProperty id) {
  if (handleClick && buttonId.ValueIsEquals(id)) OnClick();
}

void ZunaUINormalButton::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("buttonId", buttonId)("pressScale", pressScale)("pressSprite", pressSprite)("m_MainImage", m_MainImage);
  fields("handleClick", handleClick)("clickAudio", clickAudio)("audioPlayType", audioPlayType);
}

}  // namespace Brisel
