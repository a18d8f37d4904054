#include "engine/motion/Animator.h"

#include "engine/device/Console.h"
#include "engine/motion/Room.h"
#include "engine/motion/WalkState.h"
#include "engine/world/Transform.h"

namespace Engine {

void Animator::SetController(const Ref<AnimatorController>& controller, float seconds) {
  if (controller_ == controller) return;
  controller_ = controller;
  if (seconds <= 0) mix_.Stop();
  states_.clear();
  playing_ = nullptr;
  state_.clear();
  if (controller_ && IsActiveAndEnabled()) FadeTo(controller_->defaultState, seconds);
}

Ref<ClipState> Animator::NewState(const AnimatorController::State& state) {
  if (state.pace > 0) return Make<WalkState>(state, &GetTransform());
  const auto own = state.by.find(who);
  return Make<ClipState>(state.name, own == state.by.end() ? state.clip : own->second);
}

Ref<ClipState> Animator::Enter(const std::string& name, float seconds) {
  const AnimatorController::State* state = controller_ ? controller_->Find(name) : nullptr;
  if (!state) {
    LogWarning("The animator of \"" + ObjectName() + "\" has no state \"" + name + "\"");
    return nullptr;
  }
  states_.resize(controller_->states.size());
  Ref<ClipState>& entered = states_[static_cast<std::size_t>(state - controller_->states.data())];
  if (!entered || mix_.Holds(entered) || state->pace > 0) entered = NewState(*state);  // fades over its own end
  entered->wrapMode = state->loop ? WrapMode::Loop : WrapMode::ClampForever;
  entered->SetTime(seconds - late);
  state_ = name;
  return playing_ = entered;
}

void Animator::Play(const std::string& name, float part) {
  const AnimatorController::State* state = controller_ ? controller_->Find(name) : nullptr;
  PlayAt(name, state ? state->length * part : 0);
}

void Animator::PlayAt(const std::string& name, float seconds) {
  if (controller_ && controller_->Find(name)) mix_.Stop();
  if (const Ref<ClipState> state = Enter(name, seconds)) mix_.Play(state);
}

void Animator::CrossFade(const std::string& name, float part) {
  const AnimatorController::State* state = controller_ ? controller_->Find(name) : nullptr;
  FadeTo(name, state ? state->length * part : 0);
}

void Animator::FadeTo(const std::string& name, float seconds) {
  if (const Ref<ClipState> state = Enter(name, 0)) mix_.FadeIn(state, seconds);
}

void Animator::ApplyEnd() {
  if (!playing_) return;
  ClipState end(playing_->Name(), playing_->Clip());
  end.wrapMode = WrapMode::ClampForever;
  end.SetPart(1);
  end.Apply(Object());
}

void Animator::SetTrigger(const std::string& name) { triggers_.insert(name); }

void Animator::FollowTriggers() {
  const AnimatorController::State* state = controller_ ? controller_->Find(state_) : nullptr;
  if (!state) return;
  for (const auto& [trigger, next] : state->on)
    if (triggers_.erase(trigger)) return Play(std::string(next));
}

void Animator::WhenEnabled() {
  AnimatorsInPlay().Add(*this);
  if (controller_) Play(controller_->defaultState);
}
void Animator::WhenDisabled() {
  mix_.Stop();
  AnimatorsInPlay().Remove(*this);
}

void Animator::Step(float seconds) {
  if (!triggers_.empty()) FollowTriggers();
  mix_.Step(Object(), seconds * speed);
  if (afterPose) afterPose(seconds * speed);
}

void Animator::Fields(Archive& fields) {
  Component::Fields(fields);
  fields("controller", controller_)("speed", speed)("ignoreTimeScale", ignoreTimeScale);
}

}  // namespace Engine
