#pragma once

// What an animator can play: states with a clip each, and the words that lead from one to another. A text file that
// people write:
//
//   default: com_standby
//   states:
//     com_standby: { model: characters/clips/player_01, clip: com_standby, length: 2.333, loop: true }
//     opened: { clip: popups/open, on: { close: closed } }
//     com_walk: { model: characters/clips/player_01, pace: 0.75, rests: com_standby, turns: [to_left, to_right] }
//     face_standby: { model: characters/clips/player_00, by: { zov: characters/clips/player_01 } }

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
    std::map<std::string, std::string> on;         // the next state for a trigger
    std::map<std::string, Ref<AnimationClip>> by;  // who does it in her own manner

    // A walk, made for so many metres a second, and what is seen of it on the spot. Each turn is half a round.
    float pace = 0;
    Ref<AnimationClip> rests, turnsLeft, turnsRight;
  };

  const State* Find(const std::string& name) const;  // none for an unknown one

  std::string defaultState;
  std::vector<State> states;
  std::vector<Ref<Asset>> models;  // stay as long: the next scene wants other clips of the same files
};

Ref<Shared> ReadAnimatorController(const std::string& file, const std::string& path);
Ref<Shared> ReadClipFile(const std::string& file, const std::string& path);

}  // namespace Engine
