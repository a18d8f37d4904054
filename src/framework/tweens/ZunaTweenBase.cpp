/*
 * Runs a tween from one end to the other and decides at its end what follows. TweenOnce, TweenLoop
 * and WhenEnabled all go through Run, and OnRunEnded calls Run again while loops remain, handing
 * the end action on until the last one. m_StartByReversed holds the end a run starts from.
 */
#include "framework/tweens/ZunaTweenBase.h"

namespace Brisel {

void ZunaTweenBase::Init(bool reversed) {
  m_StartByReversed = reversed;
  TweenInit(reversed);
  m_IsInited = true;
}

bool ZunaTweenBase::TweenOnce(bool reversed, bool reset, Action endAction) {
  m_StartByReversed = reversed;
  tweenWrapMode = reset ? TweenWrapMode::Once : TweenWrapMode::ClampForever;
  return Run(std::move(endAction));
}

bool ZunaTweenBase::TweenLoop(bool reversed, int loopCount, bool pingPong, Action endAction) {
  m_StartByReversed = reversed;
  tweenWrapMode = pingPong ? TweenWrapMode::PingPong : TweenWrapMode::Loop;
  m_TweenLoopCount = loopCount;
  return Run(std::move(endAction));
}

bool ZunaTweenBase::Run(Action endAction) {
  // An object that was already put at an end is not put there again: the run starts from where it
  // is.
  if (!m_IsInited) Init(m_StartByReversed);
  Stop();
  m_LastTween = TweenRun(!m_StartByReversed, tweenTime);
  // With nothing to move, the end action is called at once, before this returns.
  if (!m_LastTween) {
    if (endAction) endAction();
    return false;
  }
  m_LastTween.Unscaled(ignoreTimeScale).Ease(tweenEaseType);
  m_LastTween.Then([this, endAction = std::move(endAction)] { OnRunEnded(endAction); });
  return true;
}

void ZunaTweenBase::OnRunEnded(Action endAction) {
  const bool loops = tweenWrapMode == TweenWrapMode::Loop || tweenWrapMode == TweenWrapMode::PingPong;
  if (loops && GoesOn()) {
    // PingPong starts where the last run ended, so swapping the ends is enough and no Init is
    // needed.
    if (tweenWrapMode == TweenWrapMode::PingPong)
      m_StartByReversed = !m_StartByReversed;
    else
      m_IsInited = false;  // begins at its start again
    Run(std::move(endAction));
    return;
  }
  if (tweenWrapMode == TweenWrapMode::Once) Init(m_StartByReversed);
  if (endAction) endAction();
}

// A count of 3 makes three runs, and there and back are two of them; a negative count is never
// lowered.
bool ZunaTweenBase::GoesOn() {
  if (m_TweenLoopCount > 0) --m_TweenLoopCount;
  return m_TweenLoopCount != 0;
}

void ZunaTweenBase::WhenEnabled() {
  if (startAutomatically) Run({});
}

void ZunaTweenBase::WhenStarted() {
  if (!m_IsInited) Init(m_StartByReversed);
}

void ZunaTweenBase::WhenDisabled() { Stop(); }

void ZunaTweenBase::Fields(Engine::Archive& fields) {
  fields("m_StartByReversed", m_StartByReversed)("startAutomatically", startAutomatically);
  fields("ignoreTimeScale", ignoreTimeScale)("tweenTime", tweenTime)("tweenEaseType", tweenEaseType);
  fields("tweenWrapMode", tweenWrapMode)("m_TweenLoopCount", m_TweenLoopCount);
}

}  // namespace Brisel
