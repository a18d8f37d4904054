#include "engine/motion/Animation.h"

#include <algorithm>

#include "engine/motion/ModelClips.h"
#include "engine/motion/Room.h"

namespace Engine {

void Animation::AddClip(const Ref<AnimationClip>& clip, const std::string& name) {
  const std::string key = name.empty() ? clip->Name() : name;
  std::erase_if(states_, [&](const auto& state) { return state->Name() == key; });
  states_.push_back(Make<ClipState>(key, clip));
}

// What the template named, once somebody needs it: also on an object that was never active.
void Animation::AddFields() {
  if (std::exchange(fieldsAdded_, true)) return;
  std::vector<Ref<AnimationClip>> clips = clips_;
  if (!model_.empty())
    if (const Ref<ModelClips> model = LoadResource<ModelClips>(model_))
      clips.insert(clips.end(), model->clips.begin(), model->clips.end());
  for (const Ref<AnimationClip>& clip : clips)
    if (clip) AddClip(clip);
}

Ref<ClipState> Animation::State(const std::string& name) {
  AddFields();
  if (name.empty()) {
    if (!clip_) return nullptr;
    if (const Ref<ClipState> state = clip_->Name().empty() ? nullptr : State(clip_->Name())) return state;
    AddClip(clip_);
    return states_.back();
  }
  const auto state = std::ranges::find_if(states_, [&](const auto& each) { return each->Name() == name; });
  if (state != states_.end()) return *state;
  if (!clip_ || clip_->Name() != name) return nullptr;
  AddClip(clip_);
  return states_.back();
}

Ref<AnimationClip> Animation::GetClip(const std::string& name) {
  const Ref<ClipState> state = State(name);
  return state ? state->Clip() : nullptr;
}

bool Animation::Play(const std::string& name) { return CrossFade(name, 0); }

bool Animation::CrossFade(const std::string& name, float seconds) {
  const Ref<ClipState> state = State(name);
  if (!state) return false;
  if (!mix_.Holds(state)) state->Begin();
  seconds > 0 ? mix_.FadeIn(state, seconds) : mix_.Play(state);
  return true;
}

void Animation::Stop() { mix_.Stop(); }
void Animation::Stop(const std::string& name) {
  if (const Ref<ClipState> state = State(name)) mix_.Stop(state);
}
bool Animation::IsPlaying(const std::string& name) {
  const Ref<ClipState> state = State(name);
  return state && mix_.Holds(state);
}

void Animation::Sample(const std::string& name, float seconds) {
  const Ref<ClipState> state = State(name);
  if (!state) return;
  mix_.Stop();
  state->SetTime(seconds);
  state->Apply(Object());
}

void Animation::WhenEnabled() {
  AnimationsInPlay().Add(*this);
  if (playsByItself_) Play();
}
void Animation::WhenDisabled() {
  Stop();
  AnimationsInPlay().Remove(*this);
}

void Animation::Fields(Archive& fields) {
  Component::Fields(fields);
  fields("clip", clip_)("clips", clips_)("model", model_)("playsByItself", playsByItself_);
  fields("ignoreTimeScale", ignoreTimeScale);
}

}  // namespace Engine
