#pragma once

#include "engine/values/Vector.h"

namespace Brisel {

// Arithmetic of numbers, vectors and rectangles.
class ZunaMath {
 public:
  static bool IsSameSign(float f1, float f2);

  // Whether no component differs by more than the error range.
  static bool Approximately(float f1, float f2, float errorRange);
  static bool Approximately(const Engine::Vector2& vec1, const Engine::Vector2& vec2, float errorRange);
  static bool Approximately(const Engine::Vector3& vec1, const Engine::Vector3& vec2, float errorRange);

  static float WrapAngle(float angle);  // into -180 to 180

  // The lower bound when the upper one is not above it. Whole numbers leave out the upper one.
  static int RandomInRange(int min, int max);
  static float RandomInRange(float min, float max);
  // The bounds of each component come in either order.
  static Engine::Vector2 RandomInRange(const Engine::Vector2& min, const Engine::Vector2& max);
  static Engine::Vector3 RandomInRange(const Engine::Vector3& min, const Engine::Vector3& max);

  static Engine::Vector3 Divide(const Engine::Vector3& vec1, const Engine::Vector3& vec2);
  static Engine::Vector3 Divide(float f, const Engine::Vector3& vec2);

  static Engine::Rect Scale(const Engine::Rect& rect, float scale);
  static Engine::Rect Scale(const Engine::Rect& rect, const Engine::Vector2& scale);
  static Engine::Rect Scale(const Engine::Rect& rect, const Engine::Rect& scale);

  // To whole numbers, halves to the even one.
  static Engine::Vector2 Round(const Engine::Vector2& vec);
  static Engine::Vector3 Round(const Engine::Vector3& vec);
  static Engine::Rect Round(const Engine::Rect& rect);
};

}  // namespace Brisel
