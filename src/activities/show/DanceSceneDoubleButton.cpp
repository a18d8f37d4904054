#include "activities/show/DanceSceneDoubleButton.h"

#include <cmath>
#include <numbers>

#include "activities/show/EventTriggerListener.h"
#include "engine/motion/ParticleSystem.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "game/guide/QbGuideManager.h"

namespace Game {

using Brisel::ZunaAudio;
using Engine::Vector3;

void DanceSceneDoubleButton::WhenStarted() {
  DanceButton::WhenStarted();
  EventTriggerListener::Get(mButton1Obj)->onDown = [this](const Part& pressed) { Button1Down(pressed); };
  EventTriggerListener::Get(mButton2Obj)->onDown = [this](const Part& pressed) { Button2Down(pressed); };
}

void DanceSceneDoubleButton::setButtonPosition(const DoubleButtonData& posData, const Vector3& pScoreWorldPos,
                                               DanceButtonType pButtonType) {
  m_ButtonType = pButtonType;
  mScoreWorldPos = pScoreWorldPos;
  const auto place = [](const Part& part, float x, float y) {
    part->GetTransform().SetLocalPosition({x, y, part->GetTransform().LocalPosition().z});
  };
  const auto [x1, y1] = posData.pos_01;
  const auto [x2, y2] = posData.pos_02;
  place(mDanceButton1, x1, y1);
  place(mDanceButton2, x2, y2);
  place(mFlash, (x1 + x2) / 2, (y1 + y2) / 2);
  const float angle = x1 == x2 ? 90 : std::atan((y2 - y1) / (x2 - x1)) * 180 / std::numbers::pi_v<float>;
  Engine::Transform& ray = mFlash->GetTransform();
  ray.SetLocalAngles({0, 0, angle});
  ray.SetLocalScale({std::hypot(x2 - x1, y2 - y1) / mFlashWidth, ray.LocalScale().y, ray.LocalScale().z});
}

void DanceSceneDoubleButton::Press(Half half) {
  if (m_Guides[half]) {
    m_Guides[half]->Object().Destroy();
    m_Guides[half] = nullptr;
    StopRoutine(m_GuideCoroutine);
  }
  if (m_Touched[half]) return;
  m_Touched[half] = true;
  ZunaAudio::PlaySound(ZunaAudioID::Contest_Plosive, false);
  if (half == 0) ZunaAudio::PlaySound(ZunaAudioID::Contest_Cheering, false);
  const int score = Grade(RingOf(half == 0 ? mDanceButton1 : mDanceButton2), true);
  StartRoutine(showClickEffects(half, score));
}

void DanceSceneDoubleButton::ShowHalf(Half half, int score) {
  TakeNoMoreTaps(half == 0 ? mButton1Obj : mButton2Obj);
  HideImages(*(half == 0 ? mDanceButton1 : mDanceButton2));
  mFlash->SetActive(false);
  ShowGrade({mScorePerfect.at(half), mScoreCool.at(half), mScoreGood.at(half), mScoreMiss.at(half)}, score);
}

Engine::Routine DanceSceneDoubleButton::showClickEffects(Half half, int pScore) {
  ShowHalf(half, pScore);
  PlayParticles(*(half == 0 ? mDanceButton1 : mDanceButton2), {mTralling[0], mTralling[1], mBoom[0], mBoom[1]});
  StartRoutine(showTrailingBoom(mTralling[half], mBoom[half], mScoreWorldPos, pScore));
  co_await Engine::Seconds(1);
  m_Finished[half] = true;
  if (m_Finished[1 - half]) Object().Destroy();
}

// A half that was touched in time has its own score on the way.
void DanceSceneDoubleButton::onButtonShowEnd() {
  bool missed = false;
  for (const Half half : {0, 1}) {
    if (std::exchange(m_Touched[half], true)) continue;
    missed = true;
    SendScore(0);
    ShowHalf(half, 0);
  }
  if (!missed) return;
  ZunaAudio::PlaySound(ZunaAudioID::Contest_Miss, false);
  StartRoutine(showMissEffect());
}

Engine::Routine DanceSceneDoubleButton::showMissEffect() {
  co_await Engine::Seconds(1);
  Object().Destroy();
}

void DanceSceneDoubleButton::AddGuide() { m_GuideCoroutine = StartRoutine(DelayGuide()); }

Engine::Routine DanceSceneDoubleButton::DelayGuide() {
  co_await Engine::Seconds(0.5f);
  for (const Half half : {0, 1}) {
    const Part& button = half == 0 ? mDanceButton1 : mDanceButton2;
    m_Guides[half] = QbGuideManager::Create(&button->GetTransform());
    m_Guides[half]->ShowHandClick(button->GetTransform().Position());
  }
}

void DanceSceneDoubleButton::Fields(Engine::Archive& fields) {
  DanceButton::Fields(fields);
  fields("mScorePerfect", mScorePerfect)("mScoreGood", mScoreGood)("mScoreCool", mScoreCool);
  fields("mScoreMiss", mScoreMiss)("mTralling", mTralling)("mBoom", mBoom)("mButton1Obj", mButton1Obj);
  fields("mButton2Obj", mButton2Obj)("mDanceButton1", mDanceButton1)("mDanceButton2", mDanceButton2);
  fields("mFlash", mFlash)("mFlashWidth", mFlashWidth);
}

}  // namespace Game
