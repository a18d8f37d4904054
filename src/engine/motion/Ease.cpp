#include "engine/motion/Ease.h"

#include <cmath>

#include "engine/values/Vector.h"

namespace Engine {
namespace {

// Each family is written down once, as it begins; its other two shapes are mirror images.
using Begin = float (*)(float);

float Quad(float t) { return t * t; }
float Cubic(float t) { return t * t * t; }
float Quart(float t) { return t * t * t * t; }
float Quint(float t) { return t * t * t * t * t; }
float Sine(float t) { return 1 - std::cos(t * Pi / 2); }
float Expo(float t) { return std::pow(2.0f, 10 * (t - 1)); }
float Circ(float t) { return 1 - std::sqrt(1 - t * t); }
float Back(float t) { return t * t * (2.70158f * t - 1.70158f); }
float Elastic(float t) { return -std::pow(2.0f, 10 * (t - 1)) * std::sin((t - 1.075f) * 2 * Pi / 0.3f); }
float Bounce(float t) {
  t = 1 - t;
  for (const float middle : {0.0f, 1.5f, 2.25f, 2.625f}) {
    const float width = middle == 0 ? 1 : middle == 1.5f ? 0.5f : middle == 2.25f ? 0.25f : 0.125f;
    const float x = t * 2.75f - middle;
    if (x <= width) return 1 - (x * x + 1 - width * width);
  }
  return 0;
}

float Out(Begin begin, float t) { return 1 - begin(1 - t); }
float InOut(Begin begin, float t) { return t < 0.5f ? begin(2 * t) / 2 : 1 - begin(2 - 2 * t) / 2; }

float SpringCurve(float t) {
  const float swing = std::sin(t * Pi * (0.2f + 2.5f * t * t * t)) * std::pow(1 - t, 2.2f) + t;
  return swing * (1 + 1.2f * (1 - t));
}
float PunchCurve(float t) { return std::pow(2.0f, -10 * t) * std::sin(t * 2 * Pi / 0.3f); }
float ShakeCurve(float t) { return (1 - t) * std::sin(t * 8 * Pi); }

}  // namespace

std::span<const EnumName> NamesOf(Ease) { return ReadNames<Ease>(); }

float Curve(Ease ease, float part) {
  if (ease == Ease::Shake) return part >= 1 ? 0 : ShakeCurve(part);
  if (ease == Ease::Punch) return part >= 1 ? 0 : PunchCurve(part);
  if (part <= 0) return 0;
  if (part >= 1) return 1;
  switch (ease) {
    case Ease::InQuad:
      return Quad(part);
    case Ease::OutQuad:
      return Out(Quad, part);
    case Ease::InOutQuad:
      return InOut(Quad, part);
    case Ease::InCubic:
      return Cubic(part);
    case Ease::OutCubic:
      return Out(Cubic, part);
    case Ease::InOutCubic:
      return InOut(Cubic, part);
    case Ease::InQuart:
      return Quart(part);
    case Ease::OutQuart:
      return Out(Quart, part);
    case Ease::InOutQuart:
      return InOut(Quart, part);
    case Ease::InQuint:
      return Quint(part);
    case Ease::OutQuint:
      return Out(Quint, part);
    case Ease::InOutQuint:
      return InOut(Quint, part);
    case Ease::InSine:
      return Sine(part);
    case Ease::OutSine:
      return Out(Sine, part);
    case Ease::InOutSine:
      return InOut(Sine, part);
    case Ease::InExpo:
      return Expo(part);
    case Ease::OutExpo:
      return Out(Expo, part);
    case Ease::InOutExpo:
      return InOut(Expo, part);
    case Ease::InCirc:
      return Circ(part);
    case Ease::OutCirc:
      return Out(Circ, part);
    case Ease::InOutCirc:
      return InOut(Circ, part);
    case Ease::InBounce:
      return Bounce(part);
    case Ease::OutBounce:
      return Out(Bounce, part);
    case Ease::InOutBounce:
      return InOut(Bounce, part);
    case Ease::InBack:
      return Back(part);
    case Ease::OutBack:
      return Out(Back, part);
    case Ease::InOutBack:
      return InOut(Back, part);
    case Ease::InElastic:
      return Elastic(part);
    case Ease::OutElastic:
      return Out(Elastic, part);
    case Ease::InOutElastic:
      return InOut(Elastic, part);
    case Ease::Spring:
      return SpringCurve(part);
    default:
      return part;
  }
}

}  // namespace Engine
