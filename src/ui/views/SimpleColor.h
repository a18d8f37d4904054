#pragma once

#include "engine/values/Archive.h"
#include "engine/values/Vector.h"

namespace Quillo {

// A colour as records store it: all parts from 0 to 1, none by default.
struct SimpleColor {
  float r = 0, g = 0, b = 0, a = 0;

  Engine::Color ToEngineColor() const { return {r, g, b, a}; }
  static Engine::Color GetEngineColor(const SimpleColor& col) { return col.ToEngineColor(); }
  static SimpleColor GetSimpleColor(const Engine::Color& col) { return {col.r, col.g, col.b, col.a}; }

  void Fields(Engine::Archive& fields) { fields("r", r)("g", g)("b", b)("a", a); }
};

}  // namespace Quillo
