#pragma once

#include "game/shell/CoverPageData.h"
#include "game/shell/GameLineUpSceneBase.h"

namespace Engine {
class ParticleSystem;
}
namespace Quillo {
struct NexaSessionStartSignal;
}

namespace Game {

class GameCameraAniControl;

// The title: the girls pose on a stage, wave to who taps them, and one button leads to the town.
class GameCoverSceneManage : public GameLineUpSceneBase {
 public:
  void StartCoverAnim();

  void initCharacter() override;
  void OnLoadingFinished() override;
  void Answer(int index) override;
  bool Hears(int) const override { return true; }
  void OnButtonClickWithButtonName(const Button& button, const std::string& pButtonName) override;

  void Wire(Engine::Injector& from) override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine PlayCoverAnim();
  Engine::Routine Pose();
  static void PlayUnlessSheGreets(const Role& role, const CoverPageData::Entry& entry);

  Engine::Ref<Quillo::NexaSessionStartSignal> sessionStartSignal;
  Engine::Ref<GameCameraAniControl> m_EnterCamera;
  Engine::Ref<Engine::ParticleSystem> m_CoverpagePar;
};

}  // namespace Game
