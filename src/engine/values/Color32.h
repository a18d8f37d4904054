#pragma once

// A colour in four bytes, as textures keep them.

#include <cstdint>

#include "engine/values/Vector.h"

namespace Engine {

struct Color32 {
  std::uint8_t r = 0, g = 0, b = 0, a = 0;

  constexpr bool operator==(const Color32&) const = default;
  static Color32 From(const Color& color);  // rounded, halves to the even neighbour
  Color ToColor() const { return {r / 255.f, g / 255.f, b / 255.f, a / 255.f}; }
};

// The same in one number, as vertices have it.
std::uint32_t PackColor(const Color& color);

}  // namespace Engine
