#include "engine/values/Color32.h"

#include <algorithm>
#include <bit>
#include <cmath>

namespace Engine {

Color32 Color32::From(const Color& color) {
  const auto byte = [](float part) {
    return static_cast<std::uint8_t>(std::nearbyint((part > 0 ? std::min(part, 1.f) : 0) * 255));
  };
  return {byte(color.r), byte(color.g), byte(color.b), byte(color.a)};
}

std::uint32_t PackColor(const Color& color) { return std::bit_cast<std::uint32_t>(Color32::From(color)); }

}  // namespace Engine
