#pragma once

// Plays single clips forwards and backwards, goes on with them where they are, and puts objects into a pose of theirs.
// Without a name it is the player's default clip.

#include <functional>
#include <string>
#include <vector>

#include "engine/routine/Routine.h"
#include "engine/world/Ref.h"

namespace Engine {
class Animation;
class Animator;
class ClipState;
}  // namespace Engine

namespace Brisel {

class ZunaAnimationExtensions {
 public:
  using Player = Engine::Ref<Engine::Animation>;

  static Engine::Ref<Engine::ClipState> GetAnimState(const Player& anim, const std::string& clipName);

  // They answer the clip's length, 0 when there is none. The second one goes on from where the clip is.
  static float Play(const Player& anim, const std::string& clipName, bool forward);
  static float PlayWithBreakpoint(const Player& anim, const std::string& clipName, bool forward);

  // For callers that start it. The action may be none; it also runs when there is no such clip.
  static Engine::Routine WaitForPlay(Player anim, std::string clipName, bool forward, std::function<void()> endAction);

  static void AddClips(const Player& anim, const Player& originAnim, const std::vector<std::string>& animNames);

  // The object keeps the pose of that moment, given in seconds or, normalized, as a part of the length.
  static void Sample(const Player& anim, float time, const std::string& clipName, bool normalized);
  static void Sample(const Engine::Ref<Engine::Animator>& animator, float time, const std::string& stateName,
                     bool normalized);
};

}  // namespace Brisel
