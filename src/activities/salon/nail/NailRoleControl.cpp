#include "activities/salon/nail/NailRoleControl.h"

#include "activities/salon/MakeupAnimationData.h"
#include "characters/dress/ZunaRoleControl.h"
#include "engine/motion/Tween.h"
#include "engine/wiring/Injector.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/util/QbRandom.h"
#include "framework/util/ZunaData.h"
#include "game/shell/GameGlobalData.h"
#include "game/shell/GameLineUpSceneBase.h"

namespace Game {

using Brisel::QbRandom;
using Engine::Seconds;

namespace {

constexpr Engine::Vector3 ToPlayer = {0, 180, 0};  // turned

constexpr float InLine[] = {0.5f, 0, -0.5f};  // in the order of the list: from the right

}  // namespace

void NailRoleControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(roleControl);
}

void NailRoleControl::InitRole() {
  m_RolesList.clear();
  for (const auto& [id, name] : GameGlobalData::MainRoleNames()) {
    const auto girl = roleControl->GetOrCreateMainRole(GameGlobalData::GetRoleConfigID(id), name);
    girl->Object().SetActive(true);
    m_RolesList.push_back(Engine::Make<NailRoleEntity>(girl, m_BraceletsColliderRoot));
  }
}

void NailRoleControl::SetSelectState() {
  for (std::size_t i = 0; i < m_RolesList.size(); ++i) {
    const Entity& girl = m_RolesList[i];
    girl->role->GetTransform().SetLocalPosition({InLine[i], 0, 0});
    girl->role->GetTransform().SetLocalAngles(ToPlayer);
    girl->role->Object().SetActive(true);
    girl->SetDressActive(true);
    const auto& animation = girl->role->Animation();
    animation->SetAutoSwithEnable(true);
    animation->SetAnimatorController("Makeup_animator");
    animation->SetAnimationData(Engine::Make<MakeupAnimationData>());
    animation->Play("face_standby");
  }
  StartRoutine(PlayShowAnimation());
}

void NailRoleControl::InitShowList() {
  m_ShowList.clear();
  for (auto girl = m_RolesList.rbegin(); girl != m_RolesList.rend(); ++girl)
    if ((*girl)->Modified()) m_ShowList.push_back(*girl);
}

NailRoleControl::Entity NailRoleControl::GetRandomRole() {
  std::vector<Entity> others = m_ShowList;
  if (others.size() > 1) std::erase(others, m_LastShowRole);
  return m_LastShowRole = Brisel::ZunaData::GetRandomItem(others);
}

// Those whose nails were done show them, in turns, until the player chooses.
Engine::Routine NailRoleControl::PlayShowAnimation() {
  InitShowList();
  if (m_ShowList.empty()) co_return;
  if (m_CurRole && m_CurRole->Modified()) co_await m_CurRole->ShowNail();
  while (true) {
    co_await Seconds(static_cast<float>(QbRandom::Range(2, 6)));
    const Entity girl = m_ShowList[static_cast<std::size_t>(QbRandom::Range(0, static_cast<int>(m_ShowList.size())))];
    co_await girl->ShowNail();
  }
}

Engine::Routine NailRoleControl::SetSelectRole(Entity role) {
  m_CurRole = role;
  MoveRole();
  co_await Seconds(0.6f);
}

void NailRoleControl::MoveRole() {
  Engine::Tween::RotateLocal(m_CurRole->role, ToPlayer, 0.5f);
  Get<GameLineUpSceneBase>()->BringToMiddle(m_CurRole->role);
}

void NailRoleControl::ShowNail() {
  for (const Entity& girl : m_RolesList)
    if (girl != m_CurRole) girl->role->Object().SetActive(false);
  const auto& animation = m_CurRole->role->Animation();
  animation->SetAnimatorController("nailsalon_animator");
  animation->SetAutoSwithEnable(false);
  m_CurRole->SetDressActive(false);
  m_CurRole->role->GetTransform().SetLocalAngles({});
  m_CurRole->role->GetTransform().SetLocalPosition({});
  animation->SetCrossEnable(true);
  animation->Play("hand_02");
}

void NailRoleControl::Clear() {
  for (const Entity& girl : m_RolesList) girl->Clear();
}

void NailRoleControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_BraceletsColliderRoot", m_BraceletsColliderRoot);
}

}  // namespace Game
