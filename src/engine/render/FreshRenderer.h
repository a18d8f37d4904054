#pragma once

// The base of what makes its points anew for each picture: particles, trails.

#include <vector>

#include "engine/render/Painter.h"
#include "engine/render/Renderer.h"

namespace Engine {

class FreshRenderer : public Renderer {
 public:
  // Adds triangles in the world; they are drawn with the shared material, in this order. `view` is how the camera
  // looks.
  virtual void Fill(const Quaternion& view, std::vector<UiVertex>& vertices, std::vector<std::uint32_t>& indices) = 0;
};

}  // namespace Engine
