#pragma once

// The hair salon: the girls stand before a big mirror; whoever is chosen sits down, is washed, and gets new hair.

#include "game/shell/GameLineUpSceneBase.h"

namespace Engine {
class Camera;
class RawImage;
class RenderTexture;
}  // namespace Engine

namespace Game {

class HairsalonRoleSelectControl;

class GameHairSalonScenceManager : public GameLineUpSceneBase {
 public:
  void initCharacter() override;
  void initUI() override;
  void PlayEnd() override;
  void OnGirlChosen(int index) override;
  void OnReturnToLineUp() override;
  void OnButtonClickWithButtonId(const Button& button, Brisel::ZunaUIButtonID buttonID) override;
  void OnButtonClickWithButtonName(const Button& button, const std::string& pButtonName) override;

  void OnRegister() override;
  void WhenDestroyed() override;
  void Fields(Engine::Archive& fields) override;

  // In the mirror the girl in the chair shows her face; those in the line are seen from behind, far away.
  void LookIntoMirror(bool sits);

 private:
  void LeaveOutHiddenPart();
  void CloseMirror();

  Engine::Ref<Engine::Camera> m_MirCam;      // sees her face
  Engine::Ref<Engine::RawImage> m_MirImage;  // and shows it in the mirror
  Engine::Ref<Engine::RenderTexture> mirRT;
  Engine::Ref<HairsalonRoleSelectControl> m_RoleSelectControl;
};

}  // namespace Game
