#pragma once

#include <string>
#include <vector>

#include "engine/motion/AnimatorController.h"

namespace Quillo {

// Where one controller plays other clips than another for the same states: a girl's own way to stand by, say.
struct AnimatorOverrideControllerExtensions {
  using Controller = Engine::AnimatorController;
  struct ClipPair {
    Engine::Ref<Engine::AnimationClip> originalClip;
    Engine::Ref<Engine::AnimationClip> overrideClip;
  };

  // A line for each state of the original: "com_standby => princess_standby", with "null" for a missing clip.
  static std::string GetDump(const Controller& original, const Controller& overriding);

  // Those whose other clip is there and differs.
  static std::vector<ClipPair> GetActivePairs(const Controller& original, const Controller& overriding);
};

}  // namespace Quillo
