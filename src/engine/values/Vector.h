#pragma once

// Places, directions, sizes and colours. The world is left-handed: x to the right, y up, z into the picture.

#include <cmath>

namespace Engine {

class Archive;

constexpr float Pi = 3.14159265358979f;
constexpr float Radians = Pi / 180;

struct Vector2 {
  float x = 0, y = 0;

  constexpr Vector2 operator+(Vector2 o) const { return {x + o.x, y + o.y}; }
  constexpr Vector2 operator-(Vector2 o) const { return {x - o.x, y - o.y}; }
  constexpr Vector2 operator*(Vector2 o) const { return {x * o.x, y * o.y}; }
  constexpr Vector2 operator*(float f) const { return {x * f, y * f}; }
  constexpr Vector2 operator/(float f) const { return {x / f, y / f}; }
  constexpr Vector2 operator-() const { return {-x, -y}; }
  Vector2& operator+=(Vector2 o) { return *this = *this + o; }
  Vector2& operator-=(Vector2 o) { return *this = *this - o; }
  bool operator==(const Vector2&) const = default;
  float Length() const { return std::sqrt(x * x + y * y); }
  void Fields(Archive& fields);
};

struct Vector3 {
  float x = 0, y = 0, z = 0;

  constexpr Vector3() = default;
  constexpr Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
  constexpr Vector3(Vector2 v) : x(v.x), y(v.y) {}
  constexpr operator Vector2() const { return {x, y}; }

  constexpr Vector3 operator+(const Vector3& o) const { return {x + o.x, y + o.y, z + o.z}; }
  constexpr Vector3 operator-(const Vector3& o) const { return {x - o.x, y - o.y, z - o.z}; }
  constexpr Vector3 operator*(const Vector3& o) const { return {x * o.x, y * o.y, z * o.z}; }
  constexpr Vector3 operator*(float f) const { return {x * f, y * f, z * f}; }
  constexpr Vector3 operator/(float f) const { return {x / f, y / f, z / f}; }
  constexpr Vector3 operator-() const { return {-x, -y, -z}; }
  Vector3& operator+=(const Vector3& o) { return *this = *this + o; }
  Vector3& operator-=(const Vector3& o) { return *this = *this - o; }
  bool operator==(const Vector3&) const = default;
  float Length() const { return std::sqrt(Dot(*this, *this)); }
  Vector3 Normalized() const;  // a length of none stays none
  static constexpr float Dot(const Vector3& a, const Vector3& b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
  static constexpr Vector3 Cross(const Vector3& a, const Vector3& b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
  }
  void Fields(Archive& fields);
};

struct Vector4 {
  float x = 0, y = 0, z = 0, w = 0;
  constexpr explicit operator Vector3() const { return {x, y, z}; }
  bool operator==(const Vector4&) const = default;
  void Fields(Archive& fields);
};

inline float Lerp(float from, float to, float part) { return from + (to - from) * part; }
inline Vector2 Lerp(Vector2 from, Vector2 to, float part) { return from + (to - from) * part; }
inline Vector3 Lerp(const Vector3& from, const Vector3& to, float part) { return from + (to - from) * part; }
inline float Distance(const Vector3& a, const Vector3& b) { return (a - b).Length(); }
inline float Distance(Vector2 a, Vector2 b) { return (a - b).Length(); }

// A rotation. Angles are degrees that turn about z, then x, then y; positive x looks down. They read back as 0 to 360.
struct Quaternion {
  float x = 0, y = 0, z = 0, w = 1;

  static Quaternion FromAngles(const Vector3& degrees);
  static Quaternion About(const Vector3& axis, float degrees);
  static Quaternion Look(const Vector3& forward, const Vector3& up = {0, 1, 0});
  static Quaternion Slerp(const Quaternion& from, Quaternion to, float part);
  Vector3 Angles() const;
  Quaternion Inverse() const { return {-x, -y, -z, w}; }
  Quaternion Normalized() const;
  Quaternion operator*(const Quaternion& o) const;
  Vector3 operator*(const Vector3& v) const;
  bool operator==(const Quaternion&) const = default;
  void Fields(Archive& fields);
};

// Columns one after the other, as OpenGL wants them.
struct Matrix4 {
  float m[16] = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};

  static Matrix4 Place(const Vector3& position, const Quaternion& rotation, const Vector3& scale);
  Matrix4 operator*(const Matrix4& o) const;
  Vector3 Point(const Vector3& p) const;  // of a matrix without perspective
  Vector3 Direction(const Vector3& d) const;
  Vector4 operator*(const Vector4& v) const;
  Vector3 Column(int i) const { return {m[i * 4], m[i * 4 + 1], m[i * 4 + 2]}; }
  Matrix4 Inverse() const;
  bool operator==(const Matrix4&) const = default;
};

struct Color {
  float r = 1, g = 1, b = 1, a = 1;
  constexpr bool operator==(const Color&) const = default;
  constexpr Color operator*(const Color& o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
  Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  void Fields(Archive& fields);  // in templates also [r, g, b], parts of one
};
inline Color Lerp(const Color& from, const Color& to, float part) {
  return {Lerp(from.r, to.r, part), Lerp(from.g, to.g, part), Lerp(from.b, to.b, part), Lerp(from.a, to.a, part)};
}

// A rectangle by its lower left corner.
struct Rect {
  float x = 0, y = 0, width = 0, height = 0;
  Vector2 Min() const { return {x, y}; }
  Vector2 Max() const { return {x + width, y + height}; }
  Vector2 Size() const { return {width, height}; }
  Vector2 Center() const { return {x + width / 2, y + height / 2}; }
  bool Contains(Vector2 p) const { return p.x >= x && p.y >= y && p.x < x + width && p.y < y + height; }
  bool Overlaps(const Rect& o) const {
    return o.x < x + width && o.x + o.width > x && o.y < y + height && o.y + o.height > y;
  }
  bool operator==(const Rect&) const = default;
  void Fields(Archive& fields);
};

struct Ray {
  Vector3 origin;
  Vector3 direction;
  Vector3 At(float distance) const { return origin + direction * distance; }
};

}  // namespace Engine
