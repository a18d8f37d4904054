/*
 * Places steam, perfume and pimple particles in the world behind a given point of the screen. The
 * control enters itself in SpaData when it starts, so m_Particle must not be used through it
 * before that. Show can follow a moving tool, since it shifts the system on each call but starts
 * it only when it isn't emitting.
 */
#include "activities/salon/spa/SpaParticleControl.h"

#include "activities/salon/spa/SpaData.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/render/Camera.h"
#include "framework/ZunaMainController.h"

namespace Game {

void SpaParticleControl::WhenStarted() {
  Component::WhenStarted();
  SpaData::Instance().m_Particle = this;
}

void SpaParticleControl::Show(const Engine::Ref<Engine::ParticleSystem>& particles, const Engine::Vector3& screenPos) {
  constexpr float Depth = 0.45f;  // between the camera and her face
  // The z of screenPos is dropped in favour of Depth.
  particles->GetTransform().SetPosition(
      Brisel::ZunaMainController::MainCamera()->ScreenToWorld({screenPos.x, screenPos.y, Depth}));
  if (!particles->IsEmitting()) particles->Play();
}

void SpaParticleControl::ShowSteam(const Engine::Vector3& screenPos) { Show(m_Steam, screenPos); }
void SpaParticleControl::HideSteam() { m_Steam->Stop(); }
void SpaParticleControl::ShowPerfume(const Engine::Vector3& screenPos) { Show(m_Perfume, screenPos); }
void SpaParticleControl::HidePerfume() { m_Perfume->Stop(); }
// Has no counterpart that stops it, so its length is up to the particle system.
void SpaParticleControl::ShowPimple(const Engine::Vector3& screenPos) { Show(m_pimple, screenPos); }

void SpaParticleControl::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_Steam", m_Steam)("m_Perfume", m_Perfume)("m_pimple", m_pimple);
}

}  // namespace Game
