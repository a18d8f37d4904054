#include "engine/values/Vector.h"

#include <algorithm>

#include "engine/values/Archive.h"

namespace Engine {

void Vector2::Fields(Archive& fields) { fields("x", x)("y", y); }
void Vector3::Fields(Archive& fields) { fields("x", x)("y", y)("z", z); }
void Vector4::Fields(Archive& fields) { fields("x", x)("y", y)("z", z)("w", w); }
void Quaternion::Fields(Archive& fields) { fields("x", x)("y", y)("z", z)("w", w); }
void Color::Fields(Archive& fields) { fields("r", r)("g", g)("b", b)("a", a); }
void Rect::Fields(Archive& fields) { fields("x", x)("y", y)("width", width)("height", height); }

Vector3 Vector3::Normalized() const {
  const float length = Length();
  return length > 0.00001f ? *this / length : Vector3();
}

Quaternion Quaternion::About(const Vector3& axis, float degrees) {
  const float half = degrees * Radians / 2;
  const Vector3 v = axis.Normalized() * std::sin(half);
  return {v.x, v.y, v.z, std::cos(half)};
}

Quaternion Quaternion::FromAngles(const Vector3& degrees) {
  return About({0, 1, 0}, degrees.y) * About({1, 0, 0}, degrees.x) * About({0, 0, 1}, degrees.z);
}

Quaternion Quaternion::Look(const Vector3& forward, const Vector3& up) {
  const Vector3 z = forward.Normalized();
  if (z == Vector3()) return {};
  const Vector3 level = Vector3::Cross(up, z);
  const Vector3 x = level.Length() > 0.00001f ? level.Normalized() : Vector3(1, 0, 0);
  const Vector3 y = Vector3::Cross(z, x);
  const float pitch = std::asin(std::clamp(-z.y, -1.f, 1.f));
  const float yaw = std::abs(z.y) < 0.99999f ? std::atan2(z.x, z.z) : std::atan2(-x.z, x.x);
  const float roll = std::abs(z.y) < 0.99999f ? std::atan2(x.y, y.y) : 0;
  return FromAngles(Vector3(pitch, yaw, roll) / Radians);
}

Quaternion Quaternion::Normalized() const {
  const float length = std::sqrt(x * x + y * y + z * z + w * w);
  return length > 0 ? Quaternion{x / length, y / length, z / length, w / length} : Quaternion();
}

Quaternion Quaternion::Slerp(const Quaternion& from, Quaternion to, float part) {
  float cosine = from.x * to.x + from.y * to.y + from.z * to.z + from.w * to.w;
  if (cosine < 0) {
    to = {-to.x, -to.y, -to.z, -to.w};
    cosine = -cosine;
  }
  float first = 1 - part, second = part;
  if (cosine < 0.9995f) {
    const float angle = std::acos(cosine);
    first = std::sin((1 - part) * angle) / std::sin(angle);
    second = std::sin(part * angle) / std::sin(angle);
  }
  return Quaternion{from.x * first + to.x * second, from.y * first + to.y * second, from.z * first + to.z * second,
                    from.w * first + to.w * second}
      .Normalized();
}

Vector3 Quaternion::Angles() const {
  const Vector3 forward = *this * Vector3(0, 0, 1);
  const Vector3 right = *this * Vector3(1, 0, 0);
  const Vector3 up = *this * Vector3(0, 1, 0);
  const float sine = std::clamp(-forward.y, -1.f, 1.f);
  Vector3 angles;
  angles.x = std::asin(sine);
  if (std::abs(sine) < 0.99999f) {
    angles.y = std::atan2(forward.x, forward.z);
    angles.z = std::atan2(right.y, up.y);
  } else {  // looking straight up or down, only the sum of the other two can be told
    angles.y = std::atan2(-right.z, right.x);
  }
  const auto turn = [](float angle) {
    const float degrees = angle / Radians;
    if (std::abs(degrees) < 0.0001f) return 0.f;
    return degrees < 0 ? degrees + 360 : degrees;
  };
  return {turn(angles.x), turn(angles.y), turn(angles.z)};
}

Quaternion Quaternion::operator*(const Quaternion& o) const {
  return {w * o.x + x * o.w + y * o.z - z * o.y, w * o.y - x * o.z + y * o.w + z * o.x,
          w * o.z + x * o.y - y * o.x + z * o.w, w * o.w - x * o.x - y * o.y - z * o.z};
}

Vector3 Quaternion::operator*(const Vector3& v) const {
  const Vector3 u(x, y, z);
  const Vector3 t = Vector3::Cross(u, v) * 2;
  return v + t * w + Vector3::Cross(u, t);
}

Matrix4 Matrix4::Place(const Vector3& p, const Quaternion& q, const Vector3& s) {
  const float xx = q.x * q.x * 2, yy = q.y * q.y * 2, zz = q.z * q.z * 2;
  const float xy = q.x * q.y * 2, xz = q.x * q.z * 2, yz = q.y * q.z * 2;
  const float wx = q.w * q.x * 2, wy = q.w * q.y * 2, wz = q.w * q.z * 2;
  return {{(1 - yy - zz) * s.x, (xy + wz) * s.x, (xz - wy) * s.x, 0,  //
           (xy - wz) * s.y, (1 - xx - zz) * s.y, (yz + wx) * s.y, 0,  //
           (xz + wy) * s.z, (yz - wx) * s.z, (1 - xx - yy) * s.z, 0,  //
           p.x, p.y, p.z, 1}};
}

Matrix4 Matrix4::operator*(const Matrix4& o) const {
  Matrix4 r;
  for (int c = 0; c < 4; ++c)
    for (int i = 0; i < 4; ++i)
      r.m[c * 4 + i] =
          m[i] * o.m[c * 4] + m[4 + i] * o.m[c * 4 + 1] + m[8 + i] * o.m[c * 4 + 2] + m[12 + i] * o.m[c * 4 + 3];
  return r;
}

Vector3 Matrix4::Point(const Vector3& p) const { return Direction(p) + Column(3); }
Vector3 Matrix4::Direction(const Vector3& d) const { return Column(0) * d.x + Column(1) * d.y + Column(2) * d.z; }

Vector4 Matrix4::operator*(const Vector4& v) const {
  const auto row = [&](int i) { return m[i] * v.x + m[4 + i] * v.y + m[8 + i] * v.z + m[12 + i] * v.w; };
  return {row(0), row(1), row(2), row(3)};
}

Matrix4 Matrix4::Inverse() const {
  // Cofactors by pairs of rows.
  const float s0 = m[0] * m[5] - m[4] * m[1], s1 = m[0] * m[9] - m[8] * m[1], s2 = m[0] * m[13] - m[12] * m[1];
  const float s3 = m[4] * m[9] - m[8] * m[5], s4 = m[4] * m[13] - m[12] * m[5], s5 = m[8] * m[13] - m[12] * m[9];
  const float c5 = m[10] * m[15] - m[14] * m[11], c4 = m[6] * m[15] - m[14] * m[7], c3 = m[6] * m[11] - m[10] * m[7];
  const float c2 = m[2] * m[15] - m[14] * m[3], c1 = m[2] * m[11] - m[10] * m[3], c0 = m[2] * m[7] - m[6] * m[3];
  const float determinant = s0 * c5 - s1 * c4 + s2 * c3 + s3 * c2 - s4 * c1 + s5 * c0;
  if (determinant == 0) return {};
  const float d = 1 / determinant;
  return {{(m[5] * c5 - m[9] * c4 + m[13] * c3) * d, (-m[1] * c5 + m[9] * c2 - m[13] * c1) * d,
           (m[1] * c4 - m[5] * c2 + m[13] * c0) * d, (-m[1] * c3 + m[5] * c1 - m[9] * c0) * d,
           (-m[4] * c5 + m[8] * c4 - m[12] * c3) * d, (m[0] * c5 - m[8] * c2 + m[12] * c1) * d,
           (-m[0] * c4 + m[4] * c2 - m[12] * c0) * d, (m[0] * c3 - m[4] * c1 + m[8] * c0) * d,
           (m[7] * s5 - m[11] * s4 + m[15] * s3) * d, (-m[3] * s5 + m[11] * s2 - m[15] * s1) * d,
           (m[3] * s4 - m[7] * s2 + m[15] * s0) * d, (-m[3] * s3 + m[7] * s1 - m[11] * s0) * d,
           (-m[6] * s5 + m[10] * s4 - m[14] * s3) * d, (m[2] * s5 - m[10] * s2 + m[14] * s1) * d,
           (-m[2] * s4 + m[6] * s2 - m[14] * s0) * d, (m[2] * s3 - m[6] * s1 + m[10] * s0) * d}};
}

}  // namespace Engine
