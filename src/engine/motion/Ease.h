#pragma once

// How a motion speeds up and slows down between its ends. The numbers are fixed: code and content also pass them
// plainly.

#include "engine/values/Names.h"

namespace Engine {

enum class Ease : std::int32_t {
  None = 0,
  Linear,
  OutQuad,
  InQuad,
  InOutQuad,
  InCubic,
  OutCubic,
  InOutCubic,
  InQuart,
  OutQuart,
  InOutQuart,
  InQuint,
  OutQuint,
  InOutQuint,
  InSine,
  OutSine,
  InOutSine,
  InExpo,
  OutExpo,
  InOutExpo,
  InCirc,
  OutCirc,
  InOutCirc,
  InBounce,
  OutBounce,
  InOutBounce,
  InBack,
  OutBack,
  InOutBack,
  InElastic,
  OutElastic,
  InOutElastic,
  Spring,
  Shake,
  Punch,
  // What follows a run, where content names that beside the curves.
  Once,
  Clamp,
  PingPong,
};
std::span<const EnumName> NamesOf(Ease);

// How far a motion is when `part` of its time is over; 0 and 1 are its ends. Back, elastic and spring curves overshoot,
// shake and punch come back to the beginning.
float Curve(Ease ease, float part);

}  // namespace Engine
