#pragma once

// The clips that move one object now: a single one, or more while the next fades in over what was there.

#include <vector>

#include "engine/motion/ClipState.h"

namespace Engine {

class ClipMix {
 public:
  void Play(const Ref<ClipState>& state);  // alone, from where it is
  void FadeIn(const Ref<ClipState>& state, float seconds);
  void Stop(const Ref<ClipState>& state);
  void Stop();

  bool IsEmpty() const { return playing_.empty(); }
  bool Holds(const Ref<ClipState>& state) const;

  // Their first step shows where they begin.
  void Step(GameObject& top, float seconds);
  void Apply(GameObject& top);

 private:
  struct Playing {
    Ref<ClipState> state;
    float weight = 1;
    float rise = 0;  // of the weight in a second
    bool fresh = true;
  };
  void Tidy();

  std::vector<Playing> playing_;  // each lies over those before it
};

}  // namespace Engine
