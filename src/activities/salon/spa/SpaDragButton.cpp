/*
 * Carries a tool's icon along with a drag and turns that drag into work on the girl's face. Taking
 * the tool calls StartWork, moving it calls Work, and letting go calls EndWork, which derived
 * tools extend with their own steps. m_Working is filled for just that span, so a move or an end
 * without an accepted start is ignored. The girl and the canDrag flag are shared through SpaData,
 * so what StartWork changes there has to be set back by EndWork or, if the tool is disabled in
 * hand, by WhenDisabled.
 */
#include "activities/salon/spa/SpaDragButton.h"

#include <algorithm>
#include <cmath>

#include "activities/salon/spa/SpaCharacterControl.h"
#include "activities/salon/spa/SpaData.h"
#include "activities/salon/spa/SpaPlantControl.h"
#include "activities/salon/spa/SpaSignals.h"
#include "engine/motion/Tween.h"
#include "engine/wiring/Injector.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/util/QbCollider.h"
#include "framework/util/QbTool.h"

namespace Game {

void SpaDragButton::Wire(Engine::Injector& from) {
  ZunaUIDragButton::Wire(from);
  from.Into(m_NextSingal);
}

void SpaDragButton::WhenStarted() {
  ZunaUIDragButton::WhenStarted();
  m_PlantControl = GetAbove<SpaPlantControl>();
  if (!m_Icon) return;
  // The icon's home is noted before a drag can move it; PutIconBack restores exactly these three
  // values.
  m_IconParent = m_Icon->Parent();
  m_IconOriginPos = m_Icon->LocalPosition();
  m_IconEulerAngles = m_Icon->LocalAngles();
}

SpaCharacterControl& SpaDragButton::Girl() { return *SpaData::Instance().m_CharacterControl; }

Engine::Vector3 SpaDragButton::Tip() const { return Brisel::QbTool::GetUIToScreenPos(m_Icon->Position()); }

// Tests the icon's screen point and not the finger's, so the result depends on where OnQbDragMove
// has just put the icon.
Engine::RayHit SpaDragButton::FaceHit() const {
  return Brisel::QbCollider::GetColliderHit(Girl().HeadCollider(), Tip());
}

// Whoever only taps it sees where it is to go.
void SpaDragButton::OnClick() {
  ZunaUIDragButton::OnClick();
  m_PlantControl->ShowWay(GetTransform().Position());
}

void SpaDragButton::OnQbDragStart(Engine::PointerData eventData) {
  if (m_Working || !IsTouchEnabled()) return;
  ZunaUIDragButton::OnQbDragStart(eventData);
  m_Working.emplace();
  if (m_DragRoot) m_Icon->SetParent(m_DragRoot);
  if (m_IconPos) Tilt(m_Icon, m_IconPos->LocalAngles());
  StartWork();
}

void SpaDragButton::OnQbDragMove(Engine::PointerData eventData) {
  if (!m_Working) return;
  ZunaUIDragButton::OnQbDragMove(eventData);
  if (!m_IconPos) return Work();
  // A quick hand misses nothing that lies on its way.
  constexpr float Step = 0.2f, Most = 6;
  const Engine::Vector3 from = m_Icon->Position(), to = m_IconPos->Position();
  // A way of 0.5 gives ceil(2.5) = 3 steps, with Work at one third, two thirds and the end. A way
  // of 0 is raised to 1 step, so Work still runs; a way of 3 would need 15 and is held to 6, each
  // 0.5 long.
  const float steps = std::clamp(std::ceil(Engine::Distance(from, to) / Step), 1.f, Most);
  for (float step = 1; step <= steps; ++step) {
    m_Icon->SetPosition(Lerp(from, to, step / steps));
    Work();
  }
}

void SpaDragButton::OnQbDragEnd(Engine::PointerData eventData) {
  if (!m_Working) return;
  ZunaUIDragButton::OnQbDragEnd(eventData);
  // Emptied before EndWork, so that if finishing the step disables this tool, WhenDisabled finds
  // nothing in hand and doesn't clean up a second time.
  m_Working.reset();
  PutIconBack();
  EndWork();
}

void SpaDragButton::PutIconBack() {
  if (!m_DragRoot || !m_Icon) return;
  m_Icon->SetParent(m_IconParent);
  m_Icon->SetLocalPosition(m_IconOriginPos);
  Tilt(m_Icon, m_IconEulerAngles);
}

// Its tip stays where it is.
void SpaDragButton::Tilt(const Engine::Ref<Engine::Transform>& icon, const Engine::Vector3& angles) {
  Engine::Tween::RotateLocal(icon, angles, 0.15f);
}

// It was taken away in the middle: her eyes open, and all is quiet.
void SpaDragButton::WhenDisabled() {
  // The exchange empties m_Working and tells whether a tool was in hand. EndWork is not called, so
  // an interrupted tool reports no step.
  if (std::exchange(m_Working, std::nullopt)) {
    StopLoop();
    SpaData::Instance().canDrag = true;
    if (SpaData::Instance().m_CharacterControl) Girl().SetEyeOpenEnable(true);
  }
  ZunaUIDragButton::WhenDisabled();
}

void SpaDragButton::StartWork() {
  if (m_Shadow) m_Shadow->SetActive(false);
  m_PlantControl->HideWay();
  // Otherwise the finger that moves the tool could turn her as well.
  SpaData::Instance().canDrag = false;
  Girl().FaceToCamera();
  if (ClosesEyes()) Girl().SetEyeOpenEnable(false);
  Girl().NoteFace();
}

// Takes back what StartWork did. An override that doesn't call it leaves her eyes closed and
// canDrag off.
void SpaDragButton::EndWork() {
  if (m_Shadow) m_Shadow->SetActive(true);
  StopLoop();
  if (ClosesEyes()) Girl().SetEyeOpenEnable(true);
  SpaData::Instance().canDrag = true;
}

// The loop is tied to this object, which is how StopLoop finds it without keeping a handle.
void SpaDragButton::PlayLoop(Game::ZunaAudioID sound) { Brisel::ZunaAudio::PlayOnTarget(&Object(), sound, true); }
void SpaDragButton::StopLoop() { Brisel::ZunaAudio::StopOnTarget(&Object()); }
void SpaDragButton::Finish(SpaCategory step) { m_NextSingal->Dispatch(step); }

void SpaDragButton::Fields(Engine::Archive& fields) {
  ZunaUIDragButton::Fields(fields);
  fields("m_Icon", m_Icon)("m_DragRoot", m_DragRoot)("m_IconPos", m_IconPos)("m_Shadow", m_Shadow);
  fields("m_category", m_category);
}

}  // namespace Game
