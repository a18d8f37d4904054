#include "activities/show/GameNoteMiniGameControl.h"

#include "activities/show/DanceSceneCameraButton.h"
#include "activities/show/DanceSceneDoubleButton.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/values/Random.h"
#include "engine/wiring/Injector.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbRandom.h"

namespace Game {

using Brisel::ZunaLoad;

void GameNoteMiniGameControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(NoteMiniGameData);
}

Engine::Routine GameNoteMiniGameControl::ShowWalkButton() {
  while (true) {
    ShowOne();
    co_await Engine::Seconds(Brisel::QbRandom::Bool() ? 1.5f : 2.5f);
  }
}

// Half of them are hearts, a quarter coins, a quarter double ones.
void GameNoteMiniGameControl::ShowOne() {
  switch (Engine::Random::Shared().Range(0, 4)) {
    case 2:
      ZunaLoad::Instantiate<DanceSceneButton>(Contest_Catwalk_Button_One, &GetTransform())
          ->SetButtonPosition(NoteMiniGameData->GetOneButtonData(), m_GoldTrans->Position(),
                              DanceButtonType::DanceButton_One);
      break;
    case 3:
      ZunaLoad::Instantiate<DanceSceneDoubleButton>(Contest_Catwalk_Button_Double, &GetTransform())
          ->setButtonPosition(NoteMiniGameData->GetDoubleButtonData(), m_GoldTrans->Position(),
                              DanceButtonType::DanceButton_Double);
      break;
    default:
      ZunaLoad::Instantiate<DanceSceneButton>(Contest_Catwalk_Button_Heart, &GetTransform())
          ->SetButtonPosition(NoteMiniGameData->GetOneButtonData(), m_FansTrans->Position(),
                              DanceButtonType::DanceButton_Heart);
  }
}

Engine::Routine GameNoteMiniGameControl::ShowCameraButton() {
  constexpr float Pause = 3, LongestPose = 9;
  for (float elapsed = 0; elapsed < LongestPose; elapsed += Pause) {
    ZunaLoad::Instantiate<DanceSceneCameraButton>(Contest_Catwalk_Button_Camera, &GetTransform())
        ->SetButtonPosition(NoteMiniGameData->GetOneButtonData(), m_GoldTrans->Position());
    co_await Engine::Seconds(Pause);
  }
}

void GameNoteMiniGameControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_GoldTrans", m_GoldTrans)("m_FansTrans", m_FansTrans);
}

}  // namespace Game
