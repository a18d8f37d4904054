#include "framework/animation/QbCharacterAnimation.h"

#include <algorithm>
#include <utility>

#include "engine/device/Console.h"
#include "engine/motion/Animator.h"
#include "engine/routine/Scheduler.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "framework/audio/ZunaAudio.h"

namespace Brisel {

using Engine::AnimationClip;
using Engine::Animator;
using Engine::AnimatorController;
using Engine::Ref;
using Engine::WrapMode;

namespace {

// Also when another play has taken its place.
struct PlayIsOver : Engine::Operation {
  explicit PlayIsOver(Ref<Engine::StartedRoutine> play) : play(std::move(play)) {}
  bool Done() const override { return !play || play->Over(); }
  Ref<Engine::StartedRoutine> play;
};

constexpr float Growth = 0.2f;  // seconds in which each pose grows out of the one before it, at least

// Girls in a line pose in the same moment, and would call out over one another. So each waits until the one before her
// has spoken. Answers for how long.
constexpr float Call = 1.3f;  // seconds
float silence = 0;            // when the last one of them will have spoken
const Engine::ResetsWithRun resets([] { silence = 0; });

float WaitForSilence() {
  const float now = Engine::TheWorld().Time(), wait = std::max(silence - now, 0.f);
  silence = now + wait + Call;
  return wait;
}

}  // namespace

const Ref<Animator>& QbCharacterAnimation::animator() {
  if (!m_Animator) m_Animator = GetBelow<Animator>(Engine::Include::Inactive);
  return m_Animator;
}

void QbCharacterAnimation::SetAnimatorController(const std::string& animator_name) {
  if (const auto controller = Engine::LoadResource<AnimatorController>(animator_name))
    animator()->SetController(controller, Growth);
  else
    Engine::LogError("Animator controller is null : " + animator_name);
}

void QbCharacterAnimation::Play(const Entry& entry) {
  if (!entry || !Object().IsActive()) return;
  m_PlayAnimationList.clear();
  Begin(entry);
}

void QbCharacterAnimation::Play(const std::string& aniName) {
  Play(Engine::Make<QbAnimationData>(aniName, "", WrapMode::Once));
}

void QbCharacterAnimation::PlayList(Entries list) {
  if (list.empty()) return;
  m_PlayAnimationList.assign(list.begin(), list.end());
  PlayQueue();
}

void QbCharacterAnimation::PlayQueue() {
  const Entry first = m_PlayAnimationList.front();
  m_PlayAnimationList.pop_front();
  if (first)
    Begin(first);
  else
    m_PlayAnimationList.clear();
}

void QbCharacterAnimation::Begin(const Entry& entry) {
  Stop();
  if (m_OnPlayAnimation) m_OnPlayAnimation(entry);
  m_Playing = StartRoutine(PlayAnimation(entry));
}

Engine::Routine QbCharacterAnimation::StartPlay(std::string aniName) {
  return StartPlay(Engine::Make<QbAnimationData>(aniName, "", WrapMode::Once));
}

Engine::Routine QbCharacterAnimation::StartPlay(Entry entry) {
  if (!entry) co_return;
  Stop();
  m_PlayAnimationList.clear();
  m_Playing = StartRoutine(PlayAnimation(entry));
  co_await Ref<Engine::Operation>(Engine::Make<PlayIsOver>(m_Playing));
}

void QbCharacterAnimation::Stop() {
  StopRoutine(m_Playing);
  m_Playing = nullptr;
}

void QbCharacterAnimation::SwitchAnimation() {
  if (!Object().IsActive() || !m_AniData) return;
  const Entry next = m_AniData->GetNextAnimData();
  if (const float wait = next && !next->Audio.empty() ? WaitForSilence() : 0; wait > 0) {
    Stop();
    m_Playing = StartRoutine(PlayLater(next, wait));
  } else {
    Play(next);
  }
}

Engine::Routine QbCharacterAnimation::PlayLater(Entry entry, float wait) {
  co_await Engine::Seconds(wait);
  m_Playing = nullptr;
  Play(entry);
}

void QbCharacterAnimation::StopSound() { ZunaAudio::StopOnTarget(&Object()); }

Ref<AnimationClip> QbCharacterAnimation::FindClip(const std::string& name) {
  const Ref<AnimatorController> controller = animator() ? animator()->Controller() : nullptr;
  const AnimatorController::State* state = controller ? controller->Find(name) : nullptr;
  return state ? state->clip : nullptr;
}

Ref<AnimationClip> QbCharacterAnimation::GetAnimationClip(const std::string& clip_name) {
  const Ref<AnimationClip> clip = FindClip(clip_name);
  if (!clip) Engine::LogError("CharacterAnimator doesn't contain :" + clip_name);
  return clip;
}

float QbCharacterAnimation::GetAnimatinClipLength(const Entry& entry) {
  const Ref<AnimationClip> clip = GetAnimationClip(entry->AnimName);
  return clip ? clip->length : 0;
}

void QbCharacterAnimation::PlayEntrySound(const Entry& entry) {
  if (!m_SoundEnable) return;
  StopSound();
  if (!entry->Audio.empty()) ZunaAudio::PlayOnTarget(&Object(), entry->Audio, false);
}

Engine::Routine QbCharacterAnimation::PlayAnimation(Entry entry) {
  m_CurrAnimData = entry;
  const Ref<AnimationClip> clip = FindClip(entry->AnimName);
  if (!clip) {
    Engine::LogError("Animation lost : " + entry->AnimName);
    co_return;
  }
  animator()->FadeTo(entry->AnimName, std::max(m_CrossEnable ? clip->length * 0.1f : 0, Growth));
  PlayEntrySound(entry);
  co_await Engine::Seconds(clip->length);
  while (entry->mWrapMode == WrapMode::Loop) {
    PlayEntrySound(entry);
    co_await Engine::Seconds(clip->length);
  }
  while (entry->mWrapMode == WrapMode::ClampForever) co_await Engine::NextFrame();

  m_CurrAnimData = nullptr;
  m_Playing = nullptr;  // what follows would stop it, and whoever waits for it would wait for good
  if (!m_PlayAnimationList.empty())
    PlayQueue();
  else if (m_AutoSwitchEanble)
    SwitchAnimation();
  if (m_OnFinishAnimation) m_OnFinishAnimation(entry);
}

}  // namespace Brisel
