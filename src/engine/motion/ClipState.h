#pragma once

// A clip on the objects that it moves: how far it is, how fast it goes and what follows its end. Animators and clip
// players hold one for each of their clips.

#include "engine/motion/AnimationClip.h"
#include "engine/motion/Tinted.h"
#include "engine/world/GameObject.h"

namespace Engine {

class CanvasGroup;

class ClipState : public Shared {
 public:
  ClipState(std::string name, Ref<AnimationClip> clip);

  const std::string& Name() const { return name_; }
  const Ref<AnimationClip>& Clip() const { return clip_; }
  float Length() const { return clip_ ? clip_->length : 0; }

  // Seconds of the clip; after its end they go on counting rounds, or the time that its last pose is held.
  float Time() const { return static_cast<float>(time_); }
  void SetTime(float seconds);
  float Part() const { return Length() > 0 ? Time() / Length() : 0; }
  void SetPart(float part) { SetTime(part * Length()); }
  float speed = 1;                        // backwards below zero
  WrapMode wrapMode = WrapMode::Default;  // the clip's own

  // For the players that run it.
  void Begin();  // at its first moment, unless a time was set since it ended
  virtual void Advance(float seconds);
  virtual void Apply(GameObject& top, float weight = 1);  // the pose, mixed into what is there
  void CallEvents(GameObject& top);                       // those that the last advance came by, each once
  bool Ended() const;                                     // has done all it does by itself
  void End() { timeSet_ = false; }

 private:
  struct Target {
    Ref<Transform> place;
    Ref<Tinted> tint;
    Ref<CanvasGroup> group;
    std::size_t near = 0;
  };

  using Events = std::vector<std::pair<double, const AnimationClip::Event*>>;  // in the order in which they are met

  WrapMode Wrap() const;
  float ClipTime() const;
  void Bind(GameObject& top);
  void Write(const AnimationClip::Track& track, Target& target, const Vector4& value, float weight);
  Events PassedEvents(double from, double to, bool withFrom) const;

  std::string name_;
  Ref<AnimationClip> clip_;
  double time_ = 0;
  double before_ = 0;    // where events were called up to
  bool atStart_ = true;  // an event at the very first moment is still to come
  bool timeSet_ = false;
  std::vector<Target> targets_;
  const GameObject* top_ = nullptr;
};

}  // namespace Engine
