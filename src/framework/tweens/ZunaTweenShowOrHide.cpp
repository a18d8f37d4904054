/*
 * Plays an object's enabled tweens as one show or hide and calls a single end action once the last
 * has finished. Init gives the tweens their shared settings once, on creation or at the first
 * request, whichever comes first. Request starts them and sets Appear or Disappear; Finish then
 * sets the settled status.
 */
#include "framework/tweens/ZunaTweenShowOrHide.h"

namespace Brisel {

const std::vector<Engine::Ref<ZunaTweenBase>>& ZunaTweenShowOrHide::Tweens() {
  if (m_Tweens.empty()) RefreshTweens();
  return m_Tweens;
}

void ZunaTweenShowOrHide::WhenCreated() {
  if (!m_IsInited) Init();
}

void ZunaTweenShowOrHide::Init() {
  for (const auto& tween : Tweens()) {
    if (!tween->IsEnabled()) continue;
    tween->startAutomatically = false;
    tween->tweenWrapMode = TweenWrapMode::ClampForever;
    tween->tweenTime = showTime;
    tween->Init(showedOnStart);
  }
  m_IsInited = true;
  m_Status = showedOnStart ? Status::Showed : Status::Hided;
}

void ZunaTweenShowOrHide::WhenStarted() {
  if (showAutomatically) Show();
}

// It was switched off on its way, which its tweens have forgotten.
void ZunaTweenShowOrHide::WhenEnabled() {
  if (m_Status == Status::Appear || m_Status == Status::Disappear) Request(m_Status == Status::Appear, m_EndAction);
}

void ZunaTweenShowOrHide::Request(bool show, Action endAction) {
  if (!m_IsInited) Init();
  const Status target = show ? Status::Showed : Status::Hided;
  // Already there: no tween is started, but the end action still runs, at once.
  if (m_Status == target) return Finish(target, endAction);
  Engine::Tween::Cancel(*this);
  m_Status = show ? Status::Appear : Status::Disappear;
  // Kept so that WhenEnabled can repeat the request with the same end action.
  m_EndAction = endAction;

  // One more than there are tweens, so that it ends when all have been started.
  const auto pending = Engine::Make<int>(1);
  // With two enabled tweens the count rises from 1 to 3; each end and the call below take one off,
  // so Finish runs once, at 0. With no enabled tween the call below finishes the request at once.
  const auto done = [this, pending, target, endAction = std::move(endAction)] {
    if (--*pending == 0) Finish(target, endAction);
  };
  const std::size_t count = std::min(Tweens().size(), MostTweens);
  for (std::size_t i = 0; i < count; ++i) {
    if (!m_Tweens[i]->IsEnabled()) continue;
    ++*pending;
    m_Tweens[i]->TweenOnce(!show, false, done);
  }
  done();
}

void ZunaTweenShowOrHide::Finish(Status status, const Action& endAction) {
  m_Status = status;
  if (endAction) endAction();
}

void ZunaTweenShowOrHide::Fields(Engine::Archive& fields) {
  fields("showedOnStart", showedOnStart)("showAutomatically", showAutomatically)("showTime", showTime);
  fields("m_Tweens", m_Tweens);
}

}  // namespace Brisel
