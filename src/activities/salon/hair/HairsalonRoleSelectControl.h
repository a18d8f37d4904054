#pragma once

// How a girl comes to the chair, and back to the others.

#include "activities/salon/RoleSelectControl.h"

namespace Game {

class GameHairSalonScenceManager;
class HairSalonAllItemView;
class HairSalonRoleControl;

class HairsalonRoleSelectControl : public RoleSelectControl {
 public:
  void Play();                   // the girls wait to be chosen
  void OnRoleTapped(int index);  // in the order of the role control
  void OnReturnRole();

  void OnRegister() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine OnTapRole();
  Engine::Routine ReturnRole();
  Engine::Routine ThrowCape();  // until nothing is seen of her

  Engine::Ref<HairSalonRoleControl> m_RoleControl;
  Engine::Ref<GameHairSalonScenceManager> m_HairSalonSceneManager;
  Engine::Ref<HairSalonAllItemView> m_PlateControl;
  Engine::Ref<Engine::GameObject> m_Chair;
  Engine::Ref<Engine::GameObject> m_Cape;  // in the air
};

}  // namespace Game
