/*
 * Compares, wraps, draws, scales and rounds numbers, vectors and rectangles. Overloads for larger
 * types mostly rest on those for smaller ones, so changing a float version also changes its vector
 * versions.
 */
#include "framework/util/ZunaMath.h"

#include <algorithm>
#include <cmath>

#include "engine/values/Random.h"

namespace Brisel {

using Engine::Rect;
using Engine::Vector2;
using Engine::Vector3;

namespace {

// Sorts the bounds first: (5, 2) draws between 2 and 5 here, while RandomInRange(5, 2) would just
// give 5.
float Between(float one, float other) { return ZunaMath::RandomInRange(std::min(one, other), std::max(one, other)); }

}  // namespace

// Zero is a sign of its own: 0 and 3 differ, 0 and -0 agree.
bool ZunaMath::IsSameSign(float f1, float f2) {
  return (f1 < 0 && f2 < 0) || (f1 > 0 && f2 > 0) || (f1 == 0 && f2 == 0);
}

bool ZunaMath::Approximately(float f1, float f2, float errorRange) { return std::abs(f1 - f2) <= errorRange; }
bool ZunaMath::Approximately(const Vector2& vec1, const Vector2& vec2, float errorRange) {
  return Approximately(vec1.x, vec2.x, errorRange) && Approximately(vec1.y, vec2.y, errorRange);
}
bool ZunaMath::Approximately(const Vector3& vec1, const Vector3& vec2, float errorRange) {
  return Approximately(Vector2(vec1), Vector2(vec2), errorRange) && Approximately(vec1.z, vec2.z, errorRange);
}

float ZunaMath::WrapAngle(float angle) {
  // Subtracts the nearest multiple of 360, so 270 gives -90. For 540 the tie goes to the even
  // multiple and gives -180, which the next step turns into 180 after the sign of the input.
  const float turned = std::remainder(angle, 360.0f);
  // Both ends of the half circle stay as they are.
  return std::abs(turned) == 180 ? std::copysign(180.0f, angle) : turned;
}

int ZunaMath::RandomInRange(int min, int max) { return min < max ? Engine::Random::Shared().Range(min, max) : min; }
float ZunaMath::RandomInRange(float min, float max) {
  return min < max ? Engine::Random::Shared().Range(min, max) : min;
}
Vector2 ZunaMath::RandomInRange(const Vector2& min, const Vector2& max) {
  const float x = Between(min.x, max.x);
  return {x, Between(min.y, max.y)};
}
Vector3 ZunaMath::RandomInRange(const Vector3& min, const Vector3& max) {
  const Vector2 flat = RandomInRange(Vector2(min), Vector2(max));
  return {flat.x, flat.y, Between(min.z, max.z)};
}

Vector3 ZunaMath::Divide(const Vector3& vec1, const Vector3& vec2) {
  return {vec1.x / vec2.x, vec1.y / vec2.y, vec1.z / vec2.z};
}
Vector3 ZunaMath::Divide(float f, const Vector3& vec2) { return Divide(Vector3(f, f, f), vec2); }

// The corner is scaled along with the size, so the rectangle also moves: (10, 20, 30, 40) by 2
// becomes (20, 40, 60, 80).
Rect ZunaMath::Scale(const Rect& rect, float scale) { return Scale(rect, Vector2{scale, scale}); }
Rect ZunaMath::Scale(const Rect& rect, const Vector2& scale) {
  return Scale(rect, {scale.x, scale.y, scale.x, scale.y});
}
Rect ZunaMath::Scale(const Rect& rect, const Rect& scale) {
  return {rect.x * scale.x, rect.y * scale.y, rect.width * scale.width, rect.height * scale.height};
}

Vector2 ZunaMath::Round(const Vector2& vec) { return {std::nearbyint(vec.x), std::nearbyint(vec.y)}; }
Vector3 ZunaMath::Round(const Vector3& vec) {
  return {std::nearbyint(vec.x), std::nearbyint(vec.y), std::nearbyint(vec.z)};
}
Rect ZunaMath::Round(const Rect& rect) {
  // Corner and size are rounded apart, so the far edge may not be the rounded far edge: x 0.4 and
  // width 1.4 end at 1, though 1.8 would round to 2.
  const Vector2 corner = Round(rect.Min()), size = Round(rect.Size());
  return {corner.x, corner.y, size.x, size.y};
}

}  // namespace Brisel
