/*
 * Describes an interval by two public bounds and a private current value, with ratios, percentages
 * and mappings computed from them on demand. The bounds can be written directly, and doing so does
 * not touch the current value.
 */
#pragma once

#include <cstdint>
#include <string>

#include "engine/values/Vector.h"

namespace Quillo {

// An interval, with a value that was last inside it. Only the constructor from a vector sorts the bounds.
class Range {
 public:
  float min = 0;
  float max = 0;

  Range() = default;
  Range(Engine::Vector2 bounds);
  Range(float min, float max);
  Range(float min, float max, float current);

  static Range clamp01() { return {0, 1}; }
  static Range clamp100() { return {0, 100}; }

  float GetCurrent() const { return current_; }
  void SetCurrent(float value);  // stays inside the bounds
  float Clamp(float value) const { return value < min ? min : value > max ? max : value; }
  // Only the bounds are carried over; the current value is set anew by the constructor.
  Range Clone() const { return {min, max}; }

  // Tests for both bounds at 0, so 5 to 5 has zero length but is not empty.
  bool IsEmpty() const { return min == 0 && max == 0; }
  bool IsZeroLength() const { return min == max; }
  float length() const { return max - min; }
  float Avarege() const { return (min + max) * 0.5f; }
  float MinToMaxRatio() const { return Ratio(min, max); }
  float MaxToMinRatio() const { return Ratio(max, min); }
  float CurrentToMaxRatio() const { return Ratio(current_, max); }
  float CurrentOffset() const { return current_ - min; }
  float GetRandom() const;
  float Random() const { return GetRandom(); }
  std::int32_t IntRandom() const;
  float Percentage(float value) const;
  // Unlike Percentage, the result is not clamped.
  float CurrentPercentage() const { return IsZeroLength() ? 0 : (current_ - min) / length(); }
  // The inverse of a percentage: in 10 to 20, 0.25 gives 12.5. A t outside 0 to 1 lands outside
  // the interval.
  float MappedPoint(float t) const { return min + length() * t; }
  // Both ends count as inside.
  bool Contains(float point) const { return min <= point && point <= max; }

  void Negate();
  void Offset(float by);
  void Spread(float by);
  void Scale(float by);

  float operator[](int index) const;  // min, max, current
  void Set(int index, float value);
  std::string ToString() const;

 private:
  static float Ratio(float part, float whole);

  float current_ = 0;
};

}  // namespace Quillo
