#pragma once

#include "game/shell/GameGenericSceneBase.h"

namespace Engine {
class ParticleSystem;
}
namespace Quillo {
struct NexaSessionStartSignal;
}

namespace Game {

class GameCameraAniControl;

// The title: the girls pose on a stage, and one button leads to the town.
class GameCoverSceneManage : public GameGenericSceneBase {
 public:
  void StartCoverAnim();

  void initCharacter() override;
  void OnLoadingFinished() override;
  void OnButtonClickWithButtonName(const Button& button, const std::string& pButtonName) override;

  void Wire(Engine::Injector& from) override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine PlayCoverAnim();
  Engine::Routine Pose();

  Engine::Ref<Quillo::NexaSessionStartSignal> sessionStartSignal;
  Engine::Ref<GameCameraAniControl> m_EnterCamera;
  Engine::Ref<Engine::ParticleSystem> m_CoverpagePar;
};

}  // namespace Game
