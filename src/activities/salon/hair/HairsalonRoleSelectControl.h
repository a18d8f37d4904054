#pragma once

// How a girl comes to the chair, and back to the others.

#include "framework/buttons/ZunaUINormalButton.h"

namespace Game {

class GameHairSalonScenceManager;
class HairSalonAllItemView;
class HairSalonRoleControl;

class HairsalonRoleSelectControl : public Quillo::GameView {
 public:
  void Play();                   // the girls wait to be chosen
  void OnRoleTapped(int index);  // in the order of the role control
  void OnReturnRole();

  void OnRegister() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Button = Engine::Ref<Brisel::ZunaUINormalButton>;

  Engine::Routine OnTapRole();
  Engine::Routine ReturnRole();

  Engine::Ref<HairSalonRoleControl> m_RoleControl;
  Engine::Ref<GameHairSalonScenceManager> m_HairSalonSceneManager;
  Engine::Ref<HairSalonAllItemView> m_PlateControl;
  Button m_SelectButton, m_MapButton, m_NextButton;
  Engine::Ref<Engine::GameObject> m_Chair;
};

}  // namespace Game
