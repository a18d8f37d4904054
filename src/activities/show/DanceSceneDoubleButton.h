#pragma once

#include <array>

#include "activities/show/DanceButton.h"
#include "activities/show/GameNoteMiniGameData.h"

namespace Game {

class QbGuideManager;

// Two coins joined by a ray of light. Each half is tapped, graded and paid on its own, or missed on its own.
class DanceSceneDoubleButton : public DanceButton {
 public:
  void setButtonPosition(const DoubleButtonData& posData, const Engine::Vector3& pScoreWorldPos,
                         DanceButtonType pButtonType);
  void Button1Down(const Part&) { Press(0); }
  void Button2Down(const Part&) { Press(1); }
  void onButtonShowEnd();  // its rings have closed
  void AddGuide();

  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Half = std::size_t;

  void Press(Half half);
  void ShowHalf(Half half, int score);
  Engine::Routine showClickEffects(Half half, int pScore);
  Engine::Routine showMissEffect();
  Engine::Routine DelayGuide();

  std::vector<Part> mScorePerfect, mScoreGood, mScoreCool, mScoreMiss;
  std::vector<Particles> mTralling, mBoom;
  Part mButton1Obj, mButton2Obj;      // take the finger
  Part mDanceButton1, mDanceButton2;  // the halves
  Part mFlash;                        // the ray
  float mFlashWidth = 479;
  std::array<bool, 2> m_Touched = {};   // or missed
  std::array<bool, 2> m_Finished = {};  // its effects are over
  std::array<Engine::Ref<QbGuideManager>, 2> m_Guides;
  Engine::Ref<Engine::StartedRoutine> m_GuideCoroutine;
};

}  // namespace Game
