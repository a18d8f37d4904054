#include "characters/dress/ZunaRoleEntity.h"

#include "characters/dress/ZunaAssetControl.h"
#include "characters/dress/ZunaRoleControl.h"
#include "engine/motion/Animator.h"
#include "engine/wiring/Injector.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/load/ZunaLoad.h"
#include "framework/load/ZunaWait.h"

namespace Brisel {

using Engine::GameObject;
using Engine::Include;
using Engine::Ref;

void ZunaRoleEntity::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(assetControl, roleControl);
}

const Ref<ZunaRoleDress>& ZunaRoleEntity::Dress() {
  if (!m_Dress) m_Dress = ZunaLoad::GetOrAddComponent<ZunaRoleDress>(&Object());
  return m_Dress;
}

const Ref<ZunaRoleBody>& ZunaRoleEntity::Body() {
  if (!m_Body) m_Body = ZunaLoad::GetOrAddComponent<ZunaRoleBody>(&Object());
  return m_Body;
}

const Ref<QbCharacterAnimation>& ZunaRoleEntity::Animation() {
  if (!m_Animation)
    if (const auto animator = GetBelow<Engine::Animator>(Include::Inactive))
      m_Animation = ZunaLoad::GetOrAddComponent<QbCharacterAnimation>(&animator->Object());
  return m_Animation;
}

void ZunaRoleEntity::Init(const std::string& roleId) {
  Dress()->Init(assetControl->ConfigHolder()->GetRoleDressHolder(roleId));
  StartRoutine(ZunaWait::WaitForFunc([this] { return !Dress()->IsReady(); }, [=, this] { InitBody(roleId); }));
}

void ZunaRoleEntity::InitBody(const std::string& roleId) {
  Body()->Init(assetControl->ConfigHolder()->GetRoleBodyHolder(roleId), Dress().As<IZunaRoleBodyProvider>());
  if (const auto& animation = Animation()) animation->animator()->who = roleId;
  if (Dress()->DressHolder()->enableShadow) InitShadow();
  if (const GameObject* parent = Object().Parent())
    Object().Walk(Include::Inactive, [&](GameObject& below) {
      below.SetLayer(parent->Layer());
      return false;
    });
  m_IsReady = true;
}

void ZunaRoleEntity::InitShadow() {
  m_Shadow =
      ZunaLoad::Instantiate<ZunaRoleShadow>("role/role_shadow", &GetTransform(), ZunaLoad::TransStayOption::Local);
  if (m_Shadow) m_Shadow->FollowTarget = Body()->GetBone(ZunaRoleBoneID::Root);
}

}  // namespace Brisel
