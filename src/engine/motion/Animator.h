#pragma once

// Moves a girl or a popup from state to state, one clip each, as its controller says. It goes on off screen.

#include <functional>
#include <set>

#include "engine/motion/AnimatorController.h"
#include "engine/motion/ClipMix.h"
#include "engine/world/Component.h"

namespace Engine {

class Animator final : public Component {
 public:
  // May change at any time; then the default state of the new one plays, and may take a time to fade in.
  const Ref<AnimatorController>& Controller() const { return controller_; }
  void SetController(const Ref<AnimatorController>& controller, float seconds = 0);

  // From its start, or from a part of its length. An unknown state is a warning and changes nothing.
  void Play(const std::string& state, float part = 0);
  void PlayAt(const std::string& state, float seconds);
  void CrossFade(const std::string& state, float part = 0.1f);  // over that part of the new state's length
  void FadeTo(const std::string& state, float seconds);         // the same from its start, over a time

  // Puts the object into its present pose at once.
  void Apply() { mix_.Apply(Object()); }
  void ApplyEnd();  // the last pose of its state, until the next one

  const std::string& State() const { return state_; }
  float StateTime() const { return playing_ ? playing_->Time() : 0; }

  // Leads to the next state as soon as the present one knows the word.
  void SetTrigger(const std::string& name);

  float speed = 1;
  bool ignoreTimeScale = false;                  // moves also while the game is paused
  float late = 0;                                // seconds by which its states begin late: no crowd moves as one
  std::string who;                               // where a state has several manners, she shows hers
  std::function<void(float seconds)> afterPose;  // has the last word on each new pose

  void WhenEnabled() override;
  void WhenDisabled() override;
  void Fields(Archive& fields) override;

  void Step(float seconds);  // once a frame

 private:
  Ref<ClipState> Enter(const std::string& state, float seconds);
  Ref<ClipState> NewState(const AnimatorController::State& state);
  void FollowTriggers();

  Ref<AnimatorController> controller_;
  std::vector<Ref<ClipState>> states_;  // as the controller's, once they have played
  std::string state_;
  Ref<ClipState> playing_;
  std::set<std::string> triggers_;
  ClipMix mix_;
};

}  // namespace Engine
