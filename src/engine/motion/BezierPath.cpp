#include "engine/motion/BezierPath.h"

#include <algorithm>
#include <stdexcept>

namespace Engine {

BezierPath::BezierPath(std::vector<Vector3> points) : points_(std::move(points)) {
  if (points_.empty() || points_.size() % 4) throw std::invalid_argument("a path takes its points in groups of four");
  float length = 0;
  for (std::size_t curve = 0; curve < points_.size() / 4; ++curve)
    for (int piece = 1; piece <= Pieces; ++piece) {
      const float t = static_cast<float>(piece) / Pieces;
      length += Distance(OnCurve(curve, t), OnCurve(curve, t - 1.0f / Pieces));
      lengths_.push_back(length);
    }
}

Vector3 BezierPath::OnCurve(std::size_t curve, float t) const {
  const Vector3* p = &points_[curve * 4];
  const float s = 1 - t;
  return p[0] * (s * s * s) + p[2] * (3 * s * s * t) + p[1] * (3 * s * t * t) + p[3] * (t * t * t);
}

Vector3 BezierPath::At(float part) const {
  if (part <= 0) return points_.front();
  if (part >= 1) return points_.back();
  const float length = part * Length();
  const auto piece = std::ranges::lower_bound(lengths_, length);
  if (piece == lengths_.end()) return points_.back();
  const auto index = static_cast<std::size_t>(piece - lengths_.begin());
  const float before = index ? lengths_[index - 1] : 0;
  const float inside = *piece > before ? (length - before) / (*piece - before) : 1;
  return OnCurve(index / Pieces, (static_cast<float>(index % Pieces) + inside) / Pieces);
}

Vector3 BezierPath::Heading(float part) const {
  constexpr float near = 0.002f;
  return (At(part + near) - At(part - near)).Normalized();
}

}  // namespace Engine
