/*
 * Runs the tools that fill a progress bar while they are held. The base class draws the cloud at
 * the tool's tip each frame and asks the derived tool whether this moment counts; when the bar is
 * full it calls Charged once. The derived EndWork then finishes the step on release, but only if
 * the bar was filled.
 */
#include "activities/salon/spa/SpaCloudButtons.h"

#include <algorithm>

#include "activities/salon/spa/SpaCharacterControl.h"
#include "activities/salon/spa/SpaData.h"
#include "activities/salon/spa/SpaParticleControl.h"
#include "engine/canvas/Image.h"
#include "engine/world/World.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/audio/ZunaAudioID.h"

namespace Game {

void SpaCloudButton::StartWork() {
  SpaDragButton::StartWork();
  m_IsOn = true;
  // Each hold starts from nothing, so time from one that was broken off is not carried over.
  m_Amount = 0;
  m_Progress->SetFillAmount(0);
  m_Progress->Object().Parent()->SetActive(true);
}

void SpaCloudButton::EachFrame() {
  constexpr float ASecond = 0.4f;
  if (!m_IsOn) return;
  const Engine::Vector3 tip = Tip();
  ShowCloud(tip);
  // The cloud above is still drawn when the bar is full or the tool is off target. Stopping here
  // when full keeps Charged to one call in each hold.
  if (IsFull() || !Charges(tip)) return;
  // At 0.4 a second the bar takes 2.5 seconds to fill. The cap makes it land on exactly 1, which
  // IsFull compares with.
  m_Amount = std::min(m_Amount + Engine::TheWorld().FrameTime() * ASecond, 1.f);
  m_Progress->SetFillAmount(m_Amount);
  if (IsFull()) Charged();
}

// Leaves m_Amount alone, because the derived tools ask IsFull after calling this.
void SpaCloudButton::EndWork() {
  m_IsOn = false;
  m_Progress->Object().Parent()->SetActive(false);
  SpaDragButton::EndWork();
}

void SpaCloudButton::Fields(Engine::Archive& fields) {
  SpaDragButton::Fields(fields);
  fields("m_Progress", m_Progress);
}

void SpaSteamButton::StartWork() {
  SpaCloudButton::StartWork();
  m_IconImage->SetSprite(m_Spirte_Drag);
  PlayLoop(ZunaAudioID::Spa_Steam);
}

void SpaSteamButton::ShowCloud(const Engine::Vector3& screenPos) {
  SpaData::Instance().m_Particle->ShowSteam(screenPos);
}
bool SpaSteamButton::Charges(const Engine::Vector3& screenPos) const { return Girl().IsTouchFace(screenPos); }

void SpaSteamButton::Charged() {
  // The layer goes as soon as the bar is full, while the tool is still held; the step itself is
  // finished only on release.
  Girl().EraseTextures(m_category);
  Girl().PlayFaceEffect();
}

void SpaSteamButton::EndWork() {
  SpaCloudButton::EndWork();
  m_IconImage->SetSprite(m_Spirte_Normal);
  SpaData::Instance().m_Particle->HideSteam();
  if (IsFull()) Finish(m_category);
}

void SpaSteamButton::Fields(Engine::Archive& fields) {
  SpaCloudButton::Fields(fields);
  fields("m_Spirte_Normal", m_Spirte_Normal)("m_Spirte_Drag", m_Spirte_Drag)("m_IconImage", m_IconImage);
}

void SpaPerfumeButton::StartWork() {
  SpaCloudButton::StartWork();
  PlayLoop(ZunaAudioID::Spa_Perfume);
}

void SpaPerfumeButton::ShowCloud(const Engine::Vector3& screenPos) {
  SpaData::Instance().m_Particle->ShowPerfume(screenPos);
}

void SpaPerfumeButton::Charged() { Girl().PlayFaceEffect(); }

void SpaPerfumeButton::EndWork() {
  SpaCloudButton::EndWork();
  if (!IsFull()) return;
  Finish(m_category);
  Girl().Character()->Animation()->Play(SpaData::Instance().CA_Face_Perfume);
}

}  // namespace Game
