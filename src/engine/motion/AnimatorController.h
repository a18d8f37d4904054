#pragma once

// What an animator can play: states with a clip each, and the words that lead from one to another. A text file that
// people write:
//
//   default: com_standby
//   states:
//     com_standby: { model: characters/clips/player_01, clip: com_standby, length: 2.333, loop: true }
//     opened: { clip: popups/open, on: { close: closed } }

#include <map>
#include <string>
#include <vector>

#include "engine/motion/AnimationClip.h"

namespace Engine {

class AnimatorController final : public Asset {
 public:
  struct State {
    std::string name;
    Ref<AnimationClip> clip;  // none holds still
    float length = 0;
    bool loop = false;
    std::map<std::string, std::string> on;  // the next state for a trigger
  };

  const State* Find(const std::string& name) const;  // none for an unknown one

  std::string defaultState;
  std::vector<State> states;
};

Ref<Shared> ReadAnimatorController(const std::string& file, const std::string& path);
Ref<Shared> ReadClipFile(const std::string& file, const std::string& path);

}  // namespace Engine
