#include "activities/salon/hair/HairSalonRoleControl.h"

#include <algorithm>

#include "activities/salon/hair/HairMoveAnimationControl.h"
#include "activities/salon/hair/HairSalonDyeWaterHideControl.h"
#include "characters/dress/ZunaRoleControl.h"
#include "engine/motion/Animation.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/Tween.h"
#include "engine/render/MeshRenderer.h"
#include "engine/wiring/Injector.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/load/ZunaLoad.h"
#include "game/shell/GameGlobalData.h"
#include "game/shell/GameLineUpSceneBase.h"

namespace Game {

using Brisel::ZunaLoad;
using Engine::Ref;
using Engine::Tween;
using Stay = ZunaLoad::TransStayOption;

namespace {

constexpr float MoveTime = 0.5f;
constexpr float Turned[] = {165, 180, -165};  // to the player: left, middle, right

void SetLayerOfAll(const Engine::GameObject& object, int layer) {
  object.Walk(Engine::Include::Inactive, [layer](Engine::GameObject& below) {
    below.SetLayer(layer);
    return false;
  });
}

}  // namespace

void HairSalonRoleControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(roleControl, gameGlobalData);
}

void HairSalonRoleControl::InitRoleList() {
  m_RolesList.clear();
  for (const auto& [id, name] : GameGlobalData::MainRoleNames()) {
    const auto girl = roleControl->GetOrCreateMainRole(GameGlobalData::GetRoleConfigID(id), name);
    girl->Object().SetActive(true);
    m_RolesList.push_back(Engine::Make<HairSalonRoleEntity>(girl));
  }
  m_LeftRole = m_RolesList[2];
  m_MiddleRole = m_RolesList[1];
  m_RightRole = m_RolesList[0];
  const Entity line[] = {m_LeftRole, m_MiddleRole, m_RightRole};
  for (int i = 0; i < 3; ++i) {
    line[i]->role->GetTransform().SetLocalPosition({0.5f * static_cast<float>(i - 1), 0, 0});
    line[i]->role->GetTransform().SetLocalAngles({0, Turned[i], 0});
  }
}

void HairSalonRoleControl::SetSelectRole(const Entity& role) {
  m_CurRole = role;
  SetHairState();
}

void HairSalonRoleControl::SetHairState() {
  if (m_CurRole) Get<GameLineUpSceneBase>()->BringToMiddle(m_CurRole->role);
}

void HairSalonRoleControl::HideOthers() {
  for (const Entity& girl : m_RolesList)
    if (girl != m_CurRole) girl->role->Object().SetActive(false);
}

void HairSalonRoleControl::SetSelectState() {
  if (m_CurRole) {
    m_CurRole->PutKeptHairOn();
    m_CurRole->StandUp();
  }
  for (const Entity& girl : m_RolesList) {
    girl->role->Object().SetActive(true);
    girl->ShowHair(true);
    girl->SetSelectAnimation();
  }
  const Entity line[] = {m_LeftRole, m_MiddleRole, m_RightRole};
  for (int i = 0; i < 3; ++i) {
    Tween::RotateLocal(line[i]->role, {0, Turned[i], 0}, MoveTime);
    Tween::MoveLocalX(line[i]->role, 0.5f * static_cast<float>(i - 1), MoveTime);
  }
  if (m_FakeHair) m_FakeHair->SetActive(false);
  ClearFoam();
  SetSteam(false);
  if (!m_DropWater) return;
  m_DropWater->Init();
  m_DropWater->Object().SetActive(false);
}

bool HairSalonRoleControl::GetSceneCompleteEnable() const {
  return std::ranges::any_of(m_RolesList, [](const Entity& girl) { return girl->hair_updated; });
}

void HairSalonRoleControl::PlayEnd() {
  RemoveMoveHair();
  for (const Entity& girl : m_RolesList) girl->ResetHair();
  HangOnHead(nullptr);
  ClearCharacter();
}

void HairSalonRoleControl::ClearCharacter() {
  for (const Entity& girl : m_RolesList) girl->Clear();
  m_RolesList.clear();
  m_LeftRole = m_MiddleRole = m_RightRole = m_CurRole = nullptr;
}

// Below her head's joint everything follows her movements in the same frame.
void HairSalonRoleControl::HangOnHead(const Entity& role) {
  const auto head = role ? role->role->Body()->GetBone(Brisel::ZunaRoleBoneID::Head) : nullptr;
  ZunaLoad::SetParent(&m_HairRoot->Object(), head ? head : Ref<Engine::Transform>(&GetTransform()), Stay::Non);
}

void HairSalonRoleControl::AddMoveHair() {
  if (m_FakeHair) m_FakeHair->Destroy();
  HangOnHead(m_CurRole);
  m_FakeHair = ZunaLoad::Instantiate("hair/blow_hair", m_HairRoot, Stay::Non);
  const auto hair = m_CurRole->hariRenderer();
  if (!m_FakeHair || !hair) return;
  m_MoveHair = m_FakeHair->GetBelow<HairMoveAnimationControl>(Engine::Include::Inactive);
  SetLayerOfAll(*m_FakeHair, m_CurRole->role->Object().Layer());
  for (const auto& wet : m_FakeHair->GetAllBelow<Engine::SkinnedMeshRenderer>(Engine::Include::Inactive)) {
    const auto picture = wet->GetMaterial()->MainTexture();
    wet->SetMaterial(hair->GetMaterial()->Copy());
    wet->GetMaterial()->SetTexture("_MainTex", picture);
  }
  m_FakeHair->SetActive(true);
  m_CurRole->ShowHair(false);
}

void HairSalonRoleControl::AddMoveWater() {
  HangOnHead(m_CurRole);
  if (!m_DropWater) {
    const Object water = ZunaLoad::Instantiate("hair/blow_water", m_HairRoot, Stay::Non);
    if (!water) return;
    m_MoveWater = water->GetBelow<HairMoveAnimationControl>(Engine::Include::Inactive);
    m_DropWater = water->GetBelow<HairSalonDyeWaterHideControl>(Engine::Include::Inactive);
    SetLayerOfAll(*water, m_CurRole->role->Object().Layer());
  }
  m_DropWater->Init();
  m_DropWater->Object().SetActive(true);
}

void HairSalonRoleControl::RemoveMoveHair() {
  if (m_FakeHair) m_FakeHair->SetActive(false);
  if (m_CurRole) m_CurRole->ShowHair(true);
}

void HairSalonRoleControl::HideWater(int index) {
  if (m_DropWater) m_DropWater->HideByIndex(index);
}

void HairSalonRoleControl::PlayBlowAnimation(HailsalonAnimationType type) {
  const bool starts = type == HailsalonAnimationType::Start;
  for (const auto& moved : {m_MoveWater, m_MoveHair})
    if (moved) starts ? moved->beginStart() : moved->beginEnd();
  SetSteam(starts);
}

void HairSalonRoleControl::SetSteam(bool on) {
  if (on && !m_Steam) m_Steam = ZunaLoad::Instantiate<Engine::ParticleSystem>("hair/steam", m_HairRoot, Stay::Local);
  if (m_Steam) on ? m_Steam->Play() : m_Steam->Stop();
}

void HairSalonRoleControl::PlayFinishedEffect() {
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Hair_Salon_Changing_Color, false);
  if (m_CurRole && m_CurRole->hairParticle) m_CurRole->hairParticle->Restart();
}

void HairSalonRoleControl::ShowFoam(int index, int shampooId) {
  HangOnHead(m_CurRole);
  if (!m_Foam) m_Foam = ZunaLoad::Instantiate("hair/foam", m_HairRoot, Stay::Non);
  const Object foam = m_Foam ? m_Foam->FindBelow("Foam " + std::to_string(index)) : nullptr;
  if (!foam) return;
  SetLayerOfAll(*foam, m_CurRole->role->Object().Layer());
  const Engine::Color color = shampooId == 2 ? Engine::Color{1, 0.92f, 0.96f, 1} : Engine::Color{1, 1, 1, 1};
  for (const auto& mesh : foam->GetAllBelow<Engine::MeshRenderer>(Engine::Include::Inactive))
    mesh->GetMaterial()->SetColor("_Color", color);
  foam->SetActive(true);
}

void HairSalonRoleControl::MeltFoam(int index) {
  const Object foam = m_Foam ? m_Foam->FindBelow("Foam " + std::to_string(index)) : nullptr;
  if (!foam || !foam->IsActiveSelf()) return;
  if (const auto clips = foam->Get<Engine::Animation>()) clips->Play("foam_melts");
  StartRoutine(SwitchFoamOff(foam));
}

Engine::Routine HairSalonRoleControl::SwitchFoamOff(Object foam) {
  co_await Engine::Seconds(1);
  if (foam) foam->SetActive(false);
}

void HairSalonRoleControl::ClearFoam() {
  if (m_Foam) m_Foam->Destroy();
  m_Foam = nullptr;
}

void HairSalonRoleControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_HairRoot", m_HairRoot);
}

}  // namespace Game
