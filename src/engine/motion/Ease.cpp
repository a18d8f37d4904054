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
  for (const auto& [middle, width] : {std::pair(0.0f, 1.0f), {1.5f, 0.5f}, {2.25f, 0.25f}, {2.625f, 0.125f}}) {
    const float x = t * 2.75f - middle;
    if (x <= width) return 1 - (x * x + 1 - width * width);
  }
  return 0;
}

struct Family {
  Begin begin;
  Ease in, out, inOut;
};
constexpr Family families[] = {{Quad, Ease::InQuad, Ease::OutQuad, Ease::InOutQuad},
                               {Cubic, Ease::InCubic, Ease::OutCubic, Ease::InOutCubic},
                               {Quart, Ease::InQuart, Ease::OutQuart, Ease::InOutQuart},
                               {Quint, Ease::InQuint, Ease::OutQuint, Ease::InOutQuint},
                               {Sine, Ease::InSine, Ease::OutSine, Ease::InOutSine},
                               {Expo, Ease::InExpo, Ease::OutExpo, Ease::InOutExpo},
                               {Circ, Ease::InCirc, Ease::OutCirc, Ease::InOutCirc},
                               {Bounce, Ease::InBounce, Ease::OutBounce, Ease::InOutBounce},
                               {Back, Ease::InBack, Ease::OutBack, Ease::InOutBack},
                               {Elastic, Ease::InElastic, Ease::OutElastic, Ease::InOutElastic}};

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
  if (ease == Ease::Spring) return SpringCurve(part);
  for (const auto& [begin, in, out, inOut] : families) {
    if (ease == in) return begin(part);
    if (ease == out) return 1 - begin(1 - part);
    if (ease == inOut) return part < 0.5f ? begin(2 * part) / 2 : 1 - begin(2 - 2 * part) / 2;
  }
  return part;
}

}  // namespace Engine
