/*
 * Implements the parts of an interval that need more than a line: construction, random picks,
 * ratios and changes to the bounds. The changes to the bounds leave the current value alone.
 */
#include "kernel/util/Range.h"

#include <algorithm>
#include <limits>
#include <stdexcept>

#include "engine/values/Format.h"
#include "engine/values/Random.h"

namespace Quillo {

Range::Range(Engine::Vector2 bounds) : Range(std::min(bounds.x, bounds.y), std::max(bounds.x, bounds.y)) {}
Range::Range(float min, float max) : Range(min, max, min) {}
Range::Range(float min, float max, float current) : min(min), max(max) { SetCurrent(current); }

void Range::SetCurrent(float value) {
  if (value != current_) current_ = Clamp(value);
}

float Range::Ratio(float part, float whole) {
  // The tiny divisor keeps a zero whole from giving NaN for 0 / 0, which becomes 0 instead.
  return part / (whole == 0 ? std::numeric_limits<float>::denorm_min() : whole);
}

float Range::GetRandom() const { return Engine::Random::Shared().Range(min, max); }

std::int32_t Range::IntRandom() const {
  // Both bounds lose their fractions before the pick, so 1.9 counts as 1.
  return Engine::Random::Shared().Range(static_cast<std::int32_t>(min), static_cast<std::int32_t>(max));
}

float Range::Percentage(float value) const {
  // In 0 to 100, 25 gives 0.25 and 150 gives 1.
  return IsZeroLength() ? 0 : std::clamp((value - min) / length(), 0.0f, 1.0f);
}

void Range::Negate() {
  // Kept aside because max is overwritten before min is set: 2 to 5 becomes -5 to -2.
  const float lower = -max;
  max = -min;
  min = lower;
}

void Range::Offset(float by) {
  min += by;
  max += by;
}

void Range::Spread(float by) {
  min -= by / 2;
  max += by / 2;
}

void Range::Scale(float by) {
  min *= by;
  max *= by;
}

float Range::operator[](int index) const {
  const float values[] = {min, max, current_};
  if (index < 0 || index > 2) throw std::out_of_range("index");
  return values[index];
}

void Range::Set(int index, float value) {
  if (index < 0 || index > 2) throw std::out_of_range("index");
  if (index == 2) return SetCurrent(value);
  (index == 0 ? min : max) = value;
}

std::string Range::ToString() const { return Engine::Format("[Min - {0:##.###} , Max - {1:##.###}]", min, max); }

}  // namespace Quillo
