/*
 * Paints where the tool's tip meets the face and ticks off the places it comes near, in a list
 * from SpaData that the concrete tool picks through Places. When the last place is ticked, the
 * step's textures are erased and an effect plays at once, but the step is reported only when the
 * tool is let go. Concealer and pouch add their guide, sound and reach around this shared course.
 */
#include "activities/salon/spa/SpaEyeButtons.h"

#include "activities/salon/spa/SpaCharacterControl.h"
#include "activities/salon/spa/SpaData.h"
#include "characters/paint/ZunaMakeupPaintKit.h"
#include "engine/motion/ParticleSystem.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/audio/ZunaAudioID.h"

namespace Game {

void SpaWipeButton::WhenStarted() {
  SpaDragButton::WhenStarted();
  // The list lives in SpaData and not in the tool, so ticks from earlier use would still count if
  // they stayed.
  Places().Clear();
  Girl().InitWiping(m_category);
}

void SpaWipeButton::Work() {
  if (m_Finished) return;
  const Engine::RayHit hit = FaceHit();
  if (hit)
    Wipe(hit.texel);
  else
    Girl().MainPaintKit()->PaintEnd();
  Touched(bool(hit));
}

void SpaWipeButton::Wipe(Engine::Vector2 pTargetPos) {
  Girl().MainPaintKit()->Paint(pTargetPos);
  SpaItemData& places = Places();
  for (std::size_t i = 0; i < places.Points().size(); ++i) {
    // NearPoint gets a list of one place, so it answers 0 when that place is near and -1 when not.
    // The reach is squared: 0.004 means about 0.063 on the texture, 0.0005 about 0.022.
    if (places.IsFinished(static_cast<int>(i)) ||
        SpaData::NearPoint({places.Points()[i]}, pTargetPos, SquaredReach()) < 0)
      continue;
    places.AddFinished(static_cast<int>(i));
    // One call ticks off at most one place. If two lie within reach, the second has to wait for
    // the next Work.
    break;
  }
  if (!places.IsAllFinished()) return;
  m_Finished = true;
  Girl().EraseTextures(m_category);
  Girl().PlayFaceEffect();
}

void SpaWipeButton::EndWork() {
  Girl().MainPaintKit()->PaintEnd();
  SpaDragButton::EndWork();
  // Comes last, so her eyes and canDrag are already restored when the signal goes out.
  if (m_Finished) Finish(m_category);
}

SpaItemData& SpaConcealerButton::Places() const { return SpaData::Instance().m_ConcealerData; }

void SpaConcealerButton::StartWork() {
  SpaWipeButton::StartWork();
  Girl().ShowConcealerGuide();
  PlayLoop(ZunaAudioID::Spa_Concealer);
}

void SpaConcealerButton::Touched(bool face) {
  if (!face) return m_Particle->Stop();
  Girl().ShowConcealerGuide();
  // Touched runs with each Work until the tool has finished, several times in a long move, so a
  // system that is already emitting is not started again.
  if (!m_Particle->IsEmitting()) m_Particle->Play();
}

void SpaConcealerButton::EndWork() {
  m_Particle->Stop();
  Girl().HidePimpleGuide();
  SpaWipeButton::EndWork();
}

void SpaConcealerButton::Fields(Engine::Archive& fields) {
  SpaWipeButton::Fields(fields);
  fields("m_Particle", m_Particle);
}

SpaItemData& SpaPouchButton::Places() const { return SpaData::Instance().m_PouchData; }

void SpaPouchButton::StartWork() {
  SpaWipeButton::StartWork();
  Girl().ShowPouchGuide();
  PlayLoop(ZunaAudioID::Spa_Pouch);
}

void SpaPouchButton::Touched(bool face) {
  if (face) Girl().ShowPouchGuide();
}

void SpaPouchButton::EndWork() {
  Girl().HidePouchGuide();
  SpaWipeButton::EndWork();
  Girl().Character()->Animation()->Play(SpaData::Instance().CA_Spa_Standby_Loop);
}

}  // namespace Game
