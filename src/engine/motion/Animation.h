#pragma once

// Plays single clips on its object and what lies below: camera flights, coins that drop, hair in the wind. Girls and
// popups, which go from state to state, have an Animator.

#include <vector>

#include "engine/motion/ClipMix.h"
#include "engine/world/Component.h"

namespace Engine {

class Animation final : public Component {
 public:
  bool ignoreTimeScale = false;  // moves also while the game is paused

  // The one that plays when none is named.
  const Ref<AnimationClip>& Clip() const { return clip_; }
  void SetClip(const Ref<AnimationClip>& clip) { clip_ = clip; }

  void AddClip(const Ref<AnimationClip>& clip, const std::string& name = "");

  // How a clip plays, and how far it is. Without a name that of the default clip. None when there is no such clip.
  Ref<ClipState> State(const std::string& name = "");
  Ref<AnimationClip> GetClip(const std::string& name = "");

  // Starts at the beginning, or where its state was set to meanwhile. The others stop; one that plays goes on. Answers
  // false when there is no such clip.
  bool Play(const std::string& name = "");
  bool CrossFade(const std::string& name, float seconds = 0.3f);
  void Stop();
  void Stop(const std::string& name);
  bool IsPlaying() const { return !mix_.IsEmpty(); }
  bool IsPlaying(const std::string& name);

  // Puts the object into the pose that a clip has at that time. Nothing plays on from there.
  void Sample(const std::string& name, float seconds);

  void WhenEnabled() override;
  void WhenDisabled() override;
  void Fields(Archive& fields) override;

  void Step(float seconds) { mix_.Step(Object(), seconds); }  // once a frame

 private:
  void AddFields();

  Ref<AnimationClip> clip_;
  std::vector<Ref<AnimationClip>> clips_;
  std::string model_;  // all clips of that model file
  bool playsByItself_ = true;
  bool fieldsAdded_ = false;
  std::vector<Ref<ClipState>> states_;
  ClipMix mix_;
};

}  // namespace Engine
