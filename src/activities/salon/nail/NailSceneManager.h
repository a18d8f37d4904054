#pragma once

#include "game/shell/GameLineUpSceneBase.h"

namespace Game {

class NailRoleControl;
class NailRoleEntity;
class NailRoleSelectControl;
class NailUIControl;

// The nail salon: whoever is chosen holds out her left hand, which fills the screen.
class NailSceneManager : public GameLineUpSceneBase {
 public:
  // Sparkles on the interface, over a place of the scene.
  static void PlayParticle(const Engine::Vector3& position, const std::string& path);

  void SetRole(const Engine::Ref<NailRoleEntity>& role);

  void initCharacter() override;
  void initUI() override;
  void PlayEnd() override;
  void OnGirlChosen(int index) override;
  void OnReturnToLineUp() override;
  void OnButtonClickWithButtonId(const Button& button, Brisel::ZunaUIButtonID buttonID) override;
  void OnButtonClickWithButtonName(const Button& button, const std::string& pButtonName) override;

  void OnRegister() override;

 private:
  void TakePhoto();

  Engine::Ref<NailRoleControl> m_RoleControl;
  Engine::Ref<NailUIControl> m_UIControl;
  Engine::Ref<NailRoleSelectControl> m_RoleSelectControl;
};

}  // namespace Game
