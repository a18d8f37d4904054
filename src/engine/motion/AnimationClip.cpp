#include "engine/motion/AnimationClip.h"

#include <algorithm>

namespace Engine {

// Smooth, and never beyond the two values it lies between.
void AnimationClip::Track::FindSlopes() {
  slopes.assign(numbers.size(), 0);
  for (std::size_t key = 1; key + 1 < times.size(); ++key)
    for (std::size_t i = 0; i < width; ++i) {
      const std::size_t at = key * width + i;
      const float before = (numbers[at] - numbers[at - width]) / (times[key] - times[key - 1]);
      const float after = (numbers[at + width] - numbers[at]) / (times[key + 1] - times[key]);
      if (before * after > 0) slopes[at] = 2 * before * after / (before + after);
    }
}

Vector4 AnimationClip::Track::At(float time, std::size_t& near) const {
  const std::size_t last = times.size() - 1;
  near = std::min(near, last);
  while (near > 0 && times[near] > time) --near;
  while (near < last && times[near + 1] <= time) ++near;

  Vector4 value;
  float* to = &value.x;
  const float* from = &numbers[near * width];
  if (near == last || steps || time <= times[near]) {
    std::copy_n(from, width, to);
    return value;
  }
  const float* next = from + width;
  const float span = times[near + 1] - times[near];
  const float part = (time - times[near]) / span;
  if (change == Change::Rotation) {
    const Quaternion turn =
        Quaternion::Slerp({from[0], from[1], from[2], from[3]}, {next[0], next[1], next[2], next[3]}, part);
    return {turn.x, turn.y, turn.z, turn.w};
  }
  if (ease != Ease::None) {
    const float way = Curve(ease, part);
    for (std::size_t i = 0; i < width; ++i) to[i] = Lerp(from[i], next[i], way);
    return value;
  }
  const float* slope = &slopes[near * width];
  const float rest = 1 - part;
  for (std::size_t i = 0; i < width; ++i)
    to[i] = rest * rest * ((1 + 2 * part) * from[i] + part * span * slope[i]) +
            part * part * ((3 - 2 * part) * next[i] - rest * span * slope[i + width]);
  return value;
}

}  // namespace Engine
