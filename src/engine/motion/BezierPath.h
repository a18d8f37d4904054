#pragma once

// A chain of cubic Bézier curves that is passed at an even speed. Its points come in groups of four: start, control
// point of the end, control point of the start, end.

#include <vector>

#include "engine/values/Vector.h"

namespace Engine {

class BezierPath {
 public:
  BezierPath() = default;
  explicit BezierPath(std::vector<Vector3> points);

  float Length() const { return lengths_.empty() ? 0 : lengths_.back(); }
  Vector3 At(float part) const;       // of the whole length
  Vector3 Heading(float part) const;  // where it goes there; none on a path that does not move

 private:
  static constexpr int Pieces = 24;  // of one curve, each taken as straight

  Vector3 OnCurve(std::size_t curve, float t) const;

  std::vector<Vector3> points_;
  std::vector<float> lengths_;  // up to the end of each piece
};

}  // namespace Engine
