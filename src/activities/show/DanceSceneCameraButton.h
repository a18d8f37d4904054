#pragma once

#include "activities/show/DanceSceneButton.h"

namespace Game {

struct TShowCameraEffectSignal;

// A photo to take while the girls pose. It pays gold, and the camera flashes.
class DanceSceneCameraButton : public DanceSceneButton {
 public:
  void SetButtonPosition(const Engine::Vector2& pos, const Engine::Vector3& pScoreWorldPos) {
    DanceSceneButton::SetButtonPosition(pos, pScoreWorldPos, DanceButtonType::DanceButton_One);
  }

  void Wire(Engine::Injector& from) override;

 protected:
  void AnswerTap() override;

 private:
  Engine::Ref<TShowCameraEffectSignal> mTShowCameraEffectSignal;
};

}  // namespace Game
