#pragma once

// The triangles of an element.

#include <cstdint>
#include <vector>

#include "engine/render/Painter.h"

namespace Engine {

struct Shape {
  std::vector<UiVertex> vertices;
  std::vector<std::uint32_t> indices;

  void AddQuad(const Rect& place, const Rect& texels, std::uint32_t color = 0xffffffff);
};

}  // namespace Engine
