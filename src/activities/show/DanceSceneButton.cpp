/*
 * Runs one dance button to its end, which is a tap or a miss. SetButtonPosition gives the place,
 * the counter and the type; the listener set in WhenStarted leads a tap to ButtonDown, while
 * onButtonShowEnd counts a miss if no tap came. Both ways set isClicked, so the first one decides,
 * and both destroy the button after a second.
 */
#include "activities/show/DanceSceneButton.h"

#include "activities/show/EventTriggerListener.h"
#include "engine/motion/ParticleSystem.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"

namespace Game {

using Brisel::ZunaAudio;

void DanceSceneButton::WhenStarted() {
  DanceButton::WhenStarted();
  EventTriggerListener::Get(mButtonObj)->onDown = [this](const Part& pressed) { ButtonDown(pressed); };
}

void DanceSceneButton::SetButtonPosition(const Engine::Vector2& pos, const Engine::Vector3& pScoreWorldPos,
                                         DanceButtonType pButtonType) {
  m_ButtonType = pButtonType;
  // Only x and y are given; the button keeps its own depth.
  GetTransform().SetLocalPosition({pos.x, pos.y, GetTransform().LocalPosition().z});
  mScoreWorldPos = pScoreWorldPos;
}

void DanceSceneButton::ButtonDown(const Part& pObj) {
  if (InGuide && m_GuideCoroutine) StopRoutine(m_GuideCoroutine);
  if (pObj != mButtonObj || isClicked) return;
  AnswerTap();
  TakeNoMoreTaps(mButtonObj);
  // Graded as a whole button, so a ring of exactly 0.3 is cool.
  mOnceScore = Grade(RingOf(&Object()), false);
  StartRoutine(ShowClickEffects());
}

void DanceSceneButton::AnswerTap() {
  ZunaAudio::PlaySound(ZunaAudioID::Contest_Plosive, false);
  ZunaAudio::PlaySound(ZunaAudioID::Contest_Cheering, false);
}

Engine::Routine DanceSceneButton::ShowClickEffects() {
  isClicked = true;
  HideImages(Object());
  ShowGrade({mScorePerfect, mScoreCool, mScoreGood, mScoreMiss}, mOnceScore);
  PlayParticles(Object(), {mTralling, mBoom});
  StartRoutine(showTrailingBoom(mTralling, mBoom, mScoreWorldPos, mOnceScore));
  // The trail is a routine of this button and sends its score after half a second, so a shorter
  // wait than that would destroy the button before the score is told.
  co_await Engine::Seconds(1);
  Object().Destroy();
}

void DanceSceneButton::onButtonShowEnd() {
  if (isClicked) return;
  isClicked = true;
  mOnceScore = 0;
  // No trail flies for a miss, so its 0 is sent at once.
  SendScore(0);
  TakeNoMoreTaps(mButtonObj);
  StartRoutine(ShowMissEffect());
}

Engine::Routine DanceSceneButton::ShowMissEffect() {
  ZunaAudio::PlaySound(ZunaAudioID::Contest_Miss, false);
  HideImages(Object());
  ShowGrade({mScorePerfect, mScoreCool, mScoreGood, mScoreMiss}, 0);
  co_await Engine::Seconds(1);
  Object().Destroy();
}

void DanceSceneButton::AddGuide() {
  InGuide = true;
  m_GuideCoroutine = StartRoutine(DelayGuide());
}

Engine::Routine DanceSceneButton::DelayGuide() { co_await Engine::Seconds(0.5f); }

void DanceSceneButton::Fields(Engine::Archive& fields) {
  DanceButton::Fields(fields);
  fields("mScorePerfect", mScorePerfect)("mScoreGood", mScoreGood)("mScoreCool", mScoreCool);
  fields("mScoreMiss", mScoreMiss)("mButtonObj", mButtonObj)("mTralling", mTralling)("mBoom", mBoom);
}

}  // namespace Game
