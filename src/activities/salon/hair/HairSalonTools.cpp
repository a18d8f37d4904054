#include "activities/salon/hair/HairSalonTools.h"

#include <algorithm>

#include "activities/salon/hair/HairSalonData.h"
#include "activities/salon/hair/HairSalonRoleControl.h"
#include "activities/salon/hair/HairsalonWaterControl.h"
#include "engine/canvas/PointerInput.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/render/Camera.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/util/QbCollider.h"
#include "framework/util/ZunaRay.h"

namespace Game {

using Brisel::QbAnimationData;
using Brisel::QbCollider;
using Brisel::ZunaAudio;
using Engine::WrapMode;

namespace {

int hasShowPaoCount = 0;  // of all bottles
const Engine::ResetsWithRun resets([] { hasShowPaoCount = 0; });

void Turn(const Engine::Component& tool, float angle) { tool.GetTransform().SetLocalAngles({0, 0, angle}); }

}  // namespace

void HairSalonShampooView::WhenTaken() {
  if (m_MoveRoot && m_MovePos) m_MoveRoot->SetLocalPosition(m_MovePos->LocalPosition());
  Turn(*this, dragRoatationZ > 0 ? dragRoatationZ : 30);
  m_Role->Animation()->Play(Engine::Make<QbAnimationData>("salon_blow", "", WrapMode::Loop));
}

void HairSalonShampooView::Work() {
  m_WaterControl->ShowPao(Tip(), m_ShampooId, [this] { Count(hasShowPaoCount); });
}

void HairSalonShampooView::WhenFinished() { Finish(); }

void HairSalonShampooView::WhenLetGo() {
  if (m_MoveRoot) m_MoveRoot->SetLocalPosition({});
  Turn(*this, 0);
  if (m_Finished || !m_RoleControl->CurRole()) return;
  m_RoleControl->CurRole()->salonAnimation->SetPoseEnable(false);
  m_Role->Animation()->SwitchAnimation();
}

void HairSalonShampooView::Clear() {
  HairSalonBaseItem::Clear();
  hasShowPaoCount = 0;
  m_WaterControl->Init();
}

void HairSalonShampooView::Fields(Engine::Archive& fields) {
  HairSalonWashTool::Fields(fields);
  fields("m_MovePos", m_MovePos)("m_MoveRoot", m_MoveRoot)("m_ShampooId", m_ShampooId);
}

void HairSalonShowerView::WhenTaken() {
  m_Icon->SetActive(false);
  moveTarget->SetActive(true);
  ZunaAudio::PlayOnTarget(&Object(), ZunaAudioID::Hair_Salon_Shower_Head, true);
}

void HairSalonShowerView::Work() {
  Splash();
  m_WaterControl->RemovePao(Tip(), [this] { Count(hasClearPaoCount); });
}

void HairSalonShowerView::Splash() {
  if (!m_SplashPar || !m_Collider) return;
  const bool wet = QbCollider::IsTouchUICollider(m_Collider, m_SplashPar->GetTransform().Position());
  if (wet == std::exchange(isPlayPar, wet)) return;
  wet ? m_SplashPar->Play() : m_SplashPar->Stop();
}

void HairSalonShowerView::WhenFinished() {
  m_WaterControl->AddDropWater();
  Finish();
}

void HairSalonShowerView::WhenLetGo() {
  m_Icon->SetActive(true);
  moveTarget->SetActive(false);
  if (m_SplashPar) m_SplashPar->Stop();
  isPlayPar = false;
  ZunaAudio::StopOnTarget(&Object());
}

void HairSalonShowerView::Clear() {
  HairSalonBaseItem::Clear();
  hasClearPaoCount = 0;
  isPlayPar = false;
}

void HairSalonShowerView::Fields(Engine::Archive& fields) {
  HairSalonWashTool::Fields(fields);
  fields("m_Icon", m_Icon)("moveTarget", moveTarget)("m_SplashPar", m_SplashPar)("m_Collider", m_Collider);
  fields("paoWaterParent", paoWaterParent);
}

void HairSalonDirerView::OnRegister() {
  HairSalonWashTool::OnRegister();
  if (const auto tagged = Engine::FindTagged("UICamera")) m_UICamera = tagged->Get<Engine::Camera>();
}

void HairSalonDirerView::WhenTaken() {
  ZunaAudio::PlayOnTarget(&Object(), ZunaAudioID::Hair_Salon_Blower, true);
  if (!ZunaAudio::IsOn()) ZunaAudio::StopTargetSound(moveTarget);
  m_Icon->SetActive(false);
  moveTarget->SetActive(true);
  m_RoleControl->PlayBlowAnimation(HailsalonAnimationType::Start);
}

void HairSalonDirerView::Work() {
  if (m_EnableDrag) m_WaterControl->RemoveDropWater(Tip(), [this] { Count(hasClearWaterCount); });
}

void HairSalonDirerView::WhenFinished() {
  m_RoleControl->CurRole()->salonAnimation->SetPoseEnable(true);
  m_Role->Animation()->Play(Engine::Make<QbAnimationData>("salon_mirror", "player@salon_mirror", WrapMode::Once));
  Finish();
}

void HairSalonDirerView::WhenLetGo() {
  m_WaterControl->StopWaterShake();
  m_RoleControl->PlayBlowAnimation(HailsalonAnimationType::End);
  moveTarget->SetActive(false);
  m_Icon->SetActive(true);
  if (m_MoveObj) m_MoveObj->SetActive(false);
}

void HairSalonDirerView::OnMoveBackFinish() {
  HairSalonWashTool::OnMoveBackFinish();
  Turn(*this, 0);
  ZunaAudio::StopOnTarget(&Object());
}

void HairSalonDirerView::MoveTransform(Engine::PointerData eventData) {
  if (!m_MoveObj) return;
  const Engine::Vector2 pixel = eventData ? eventData->position : Engine::ThePointers().Position();
  Engine::Vector3 place =
      Brisel::ZunaRay::GetWorldPosByZ(Brisel::ZunaRay::RayByScreenPos(nullptr, {pixel.x, pixel.y, 0}), -0.23f);
  place.y = std::max(place.y, 0.15f);
  m_MoveObj->GetTransform().SetPosition(place);
}

void HairSalonDirerView::Clear() {
  HairSalonBaseItem::Clear();
  hasClearWaterCount = 0;
}

void HairSalonDirerView::Fields(Engine::Archive& fields) {
  HairSalonWashTool::Fields(fields);
  fields("m_Icon", m_Icon)("moveTarget", moveTarget)("paoWaterParent", paoWaterParent)("m_Collider", m_Collider);
  fields("m_MoveObj", m_MoveObj);
}

void HairSalonCombView::OnRegister() {
  HairSalonBaseItem::OnRegister();
  if (const auto found = Engine::FindObject("Camera_UI")) UICamera = found->Get<Engine::Camera>();
}

void HairSalonCombView::WhenTaken() {
  m_IconTrans->SetPosition(m_DragStateTrans->Position());
  m_IconTrans->SetRotation(m_DragStateTrans->Rotation());
}

void HairSalonCombView::Work() {
  if (!isCanDrag) return;
  const bool combs = QbCollider::IsTouchCollider(UICamera, m_Collider);
  PlaySound(combs);
  if (!combs) return;
  value = std::clamp(value + speed * Engine::TheWorld().FrameTime(), 0.0f, tempValue);
  if (value >= tempValue) ShowBugPop();
}

void HairSalonCombView::Clear() {
  HairSalonBaseItem::Clear();
  isCanDrag = true;
}

void HairSalonCombView::ShowBugPop() {
  value = 0;
  isCanDrag = false;
  PlaySound(false);
}

void HairSalonCombView::WhenLetGo() {
  m_IconTrans->SetPosition(m_NormalStateTrans->Position());
  m_IconTrans->SetRotation(m_NormalStateTrans->Rotation());
  PlaySound(false);
}

void HairSalonCombView::PlaySound(bool on) {
  if (on == std::exchange(m_SoundInPlay, on)) return;
  if (on)
    ZunaAudio::PlayOnTarget(&Object(), ZunaAudioID::Hair_Salon_Comb, true);
  else
    ZunaAudio::StopOnTarget(&Object());
}

void HairSalonCombView::Fields(Engine::Archive& fields) {
  HairSalonBaseItem::Fields(fields);
  fields("m_Collider", m_Collider)("m_IconTrans", m_IconTrans)("m_NormalStateTrans", m_NormalStateTrans);
  fields("m_DragStateTrans", m_DragStateTrans)("tempValue", tempValue)("speed", speed);
}

}  // namespace Game
