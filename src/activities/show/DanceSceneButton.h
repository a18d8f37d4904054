#pragma once

#include "activities/show/DanceButton.h"

namespace Game {

// A heart or a coin to tap while the girls dance. Its ring closes; the nearer it is to the button, the better the tap.
class DanceSceneButton : public DanceButton {
 public:
  void SetButtonPosition(const Engine::Vector2& pos, const Engine::Vector3& pScoreWorldPos,
                         DanceButtonType pButtonType);
  void ButtonDown(const Part& pObj);
  void onButtonShowEnd();  // its ring has closed
  void AddGuide();

  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  virtual void AnswerTap();

 private:
  Engine::Routine ShowClickEffects();
  Engine::Routine ShowMissEffect();
  Engine::Routine DelayGuide();

  bool isClicked = false;  // or it is too late
  int mOnceScore = 0;
  Part mScorePerfect, mScoreGood, mScoreCool, mScoreMiss;
  Part mButtonObj;
  Particles mTralling, mBoom;
  bool InGuide = false;
  Engine::Ref<Engine::StartedRoutine> m_GuideCoroutine;
};

}  // namespace Game
