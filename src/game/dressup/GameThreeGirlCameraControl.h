#pragma once

#include <array>

#include "characters/dress/ZunaRoleEntity.h"

namespace Game {

class GameDressupSceneManage;
struct CameraFinishSignal;
struct NeedCameraSignal;

// How girls, camera and buttons move when one of the three comes forward, and when she goes back. The shop stands on
// the same object.
class GameThreeGirlCameraControl : public Quillo::GameView {
 public:
  using Object = Engine::Ref<Engine::GameObject>;

  void MoveCamera(int chosen) { StartRoutine(BringForward(chosen)); }
  void ResetCharacterPos() { StartRoutine(BringBack()); }

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void WhenDestroyed() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine BringForward(int chosen);
  Engine::Routine BringBack();
  void NoteFirstSteps(int chosen) const;
  void ShowButtons(bool show);
  void ShowSelectEffect(const Brisel::ZunaRoleEntity& girl);
  void HideSelectEffect();

  Engine::Ref<CameraFinishSignal> cameraFinishSignal;
  Engine::Ref<NeedCameraSignal> needCameraSignal;

  Object m_HomeButton, m_RandomButton, m_NextButton;
  Engine::Ref<GameDressupSceneManage> sceneManage;
  Engine::Vector3 m_FarCameraPos = {-0.421f, 1.6f, 4.03f};
  Engine::Vector3 OriRotation;                 // of the camera, when all three are seen
  Engine::Vector3 CharOriRotation;             // of the chosen girl, beside the others
  std::array<Engine::Vector3, 3> OriPos = {};  // of the girls
  int m_Chosen = 0;
  Object m_SelectEffect;
};

}  // namespace Game
