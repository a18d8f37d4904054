#include "framework/animation/ZunaAnimationExtensions.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/Animation.h"
#include "engine/motion/Animator.h"

namespace Brisel {

using Engine::ClipState;
using Engine::Ref;

namespace {

float PlayFrom(const ZunaAnimationExtensions::Player& anim, const Ref<ClipState>& state, float time, bool forward) {
  state->speed = forward ? std::abs(state->speed) : -std::abs(state->speed);
  anim->Stop();  // else one that plays goes on where it is
  state->SetTime(time);
  anim->Play(state->Name());
  return state->Length();
}

}  // namespace

Ref<ClipState> ZunaAnimationExtensions::GetAnimState(const Player& anim, const std::string& clipName) {
  return anim->State(clipName);
}

float ZunaAnimationExtensions::Play(const Player& anim, const std::string& clipName, bool forward) {
  const Ref<ClipState> state = GetAnimState(anim, clipName);
  return state ? PlayFrom(anim, state, forward ? 0 : state->Length(), forward) : 0;
}

float ZunaAnimationExtensions::PlayWithBreakpoint(const Player& anim, const std::string& clipName, bool forward) {
  const Ref<ClipState> state = GetAnimState(anim, clipName);
  return state ? PlayFrom(anim, state, state->Length() * std::min(state->Part(), 1.f), forward) : 0;
}

Engine::Routine ZunaAnimationExtensions::WaitForPlay(Player anim, std::string clipName, bool forward,
                                                     std::function<void()> endAction) {
  const float length = Play(anim, clipName, forward);
  if (length > 0) co_await Engine::Seconds(length);
  if (endAction) endAction();
}

void ZunaAnimationExtensions::AddClips(const Player& anim, const Player& originAnim,
                                       const std::vector<std::string>& animNames) {
  for (const std::string& name : animNames)
    if (const Ref<Engine::AnimationClip> clip = originAnim->GetClip(name)) anim->AddClip(clip, name);
}

void ZunaAnimationExtensions::Sample(const Player& anim, float time, const std::string& clipName, bool normalized) {
  const Ref<ClipState> state = GetAnimState(anim, clipName);
  if (state) anim->Sample(state->Name(), normalized ? time * state->Length() : time);
}

void ZunaAnimationExtensions::Sample(const Ref<Engine::Animator>& animator, float time, const std::string& stateName,
                                     bool normalized) {
  if (normalized)
    animator->Play(stateName, time);
  else
    animator->PlayAt(stateName, time);
  animator->Apply();
}

}  // namespace Brisel
