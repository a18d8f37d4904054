#pragma once

// One motion: what changes on which objects over time, and what is called on the way. The girls' clips come from model
// files; those of the interface and of cameras are texts that people write (see ClipFile.cpp).

#include <string>
#include <vector>

#include "engine/motion/Ease.h"
#include "engine/motion/WrapMode.h"
#include "engine/values/Vector.h"
#include "engine/world/Resources.h"

namespace Engine {

class AnimationClip final : public Asset {
 public:
  enum class Change { Position, Rotation, Angles, Scale, Anchored, Size, Color, Alpha, Fade };

  struct Track {
    std::string object;  // its path below the player, or its name anywhere there; empty is the player itself
    Change change = Change::Position;
    bool steps = false;      // holds each value until the next one
    Ease ease = Ease::None;  // between two values; none runs smoothly through all of them
    std::size_t width = 3;   // numbers a value
    std::vector<float> times;
    std::vector<float> numbers;
    std::vector<float> slopes;  // as many as numbers, when it runs through them

    void FindSlopes();

    // `near` is where it was last, so that a clip that goes on finds its place at once.
    Vector4 At(float time, std::size_t& near) const;
  };
  struct Event {
    float time = 0;
    std::string method;
    std::string argument;
  };

  float length = 0;
  WrapMode wrapMode = WrapMode::Once;
  std::vector<Track> tracks;
  std::vector<Event> events;  // by time
};

}  // namespace Engine
