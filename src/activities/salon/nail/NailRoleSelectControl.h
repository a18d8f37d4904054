#pragma once

// How a girl comes forward with her hand, and goes back to the others.

#include "activities/salon/RoleSelectControl.h"
#include "activities/salon/nail/NailRoleControl.h"

namespace Game {

class NailSceneManager;
class NailUIControl;

class NailRoleSelectControl : public RoleSelectControl {
 public:
  void Play();  // the girls wait to be chosen
  void OnRoleTapped(const Engine::Ref<NailRoleEntity>& role);
  void OnReturnRole();

  void OnRegister() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Pose = Engine::Ref<Engine::Transform>;

  Engine::Routine SelectRole(Engine::Ref<NailRoleEntity> role);
  Engine::Routine ReturnRole();
  void ThrowTowel();
  void LookFrom(const Pose& pose, float fieldOfView, bool isNear);

  Engine::Ref<NailRoleControl> m_RoleControl;
  Engine::Ref<NailSceneManager> m_SceneManager;
  Engine::Ref<NailUIControl> m_UIControl;
  Pose m_CameraNear, m_CameraFar;
  Engine::Ref<Engine::GameObject> m_BackgroundNear, m_BackgroundFar;
  Engine::Ref<Engine::GameObject> m_Towel;  // in the air
};

}  // namespace Game
