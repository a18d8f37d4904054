#include "activities/show/StageEffects.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/motion/Animation.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/Tween.h"
#include "engine/render/Renderer.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/util/QbAction.h"

namespace Game {

using Brisel::QbAction;

namespace {

// Each part from 0 to 1.
Engine::Color FromHsv(float hue, float saturation, float value) {
  const auto part = [=](float shift) {
    const float k = std::fmod(shift + hue * 6, 6.f);
    return value - value * saturation * std::clamp(std::min(k, 4 - k), 0.f, 1.f);
  };
  return {part(5), part(3), part(1), 1};
}

}  // namespace

void GameContestLightControl::PlayAnimation() {
  Object().SetActive(true);
  Get<Engine::Animation>()->Play();
}

void GameContestLightControl::StopAnimation() {
  Get<Engine::Animation>()->Stop();
  Object().SetActive(false);
}

void GameLightControl::EachFrame() {
  constexpr float Round = 360, Saturation = 122 / 255.f, Light = 229 / 255.f;
  m_HSV_H += 1;
  if (m_HSV_H >= Round) m_HSV_H = 1;
  Get<Engine::Renderer>()->GetMaterial()->SetColor("_ConeColor", FromHsv(m_HSV_H / Round, Saturation, Light));
}

void GameLaserAnimation::WhenStarted() {
  Component::WhenStarted();
  StartRoutine(Show());
}

Engine::Routine GameLaserAnimation::Show() {
  while (true) {
    Engine::Tween::Value(Object(), 0, 1, 1, [this](float along) {
      Get<Engine::Renderer>()->GetMaterial()->SetOffset("_ConeFalloff", {along, along});
    });
    co_await Engine::Seconds(1);
  }
}

void GameContestCheer::Invite(bool invites) {
  Object().SetActive(true);
  QbAction::Stop(m_Invitation);
  const float size = invites ? 1 : 0;
  QbAction::ScaleTo(m_Invitation, {size, size, size}, 0.3f, invites ? Engine::Ease::OutBack : Engine::Ease::InBack);
}

void GameContestCheer::OnPointerDown(Engine::PointerData event) {
  m_Hearts->GetTransform().SetPosition(GetAbove<Engine::Canvas>()->ToWorld(event->position));
  m_Hearts->Play();
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Contest_Plosive, false);
}

void GameContestCheer::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_Hearts", m_Hearts)("m_Invitation", m_Invitation);
}

void GameContestResultFlowerButton::Reset() {
  GetTransform().SetLocalPosition({0, 51, 0});
  m_ImageFlower->SetEnabled(true);
  Object().SetActive(true);
}

void GameContestResultFlowerButton::Fields(Engine::Archive& fields) {
  ZunaUIDragButton::Fields(fields);
  fields("m_ImageFlower", m_ImageFlower);
}

void GameStarMoveView::EachFrame() {
  if (!targetTrans) return;
  const Engine::Vector3& place = targetTrans->LocalPosition();
  GetTransform().SetLocalPosition({place.x, place.y, 0});
}

void GameStarMoveView::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("targetTrans", targetTrans);
}

void Game3DCameraLookUI::WhenEnabled() {
  Component::WhenEnabled();
  Get<Engine::Canvas>()->SetPlaneDistance(m_PlaneDistance);
}

void Game3DCameraLookUI::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_PlaneDistance", m_PlaneDistance);
}

}  // namespace Game
