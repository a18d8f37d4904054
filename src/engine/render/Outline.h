#pragma once

// Softens the outlines of solid surfaces. Along each edge where a surface ends or turns away lies a strip, one pixel
// wide, that fades out. That costs a tenth of what several samples a pixel do on a machine without a graphics card.

#include <cstdint>
#include <span>
#include <vector>

#include "engine/render/Batch.h"
#include "engine/render/Mesh.h"

namespace Engine {

// `first` is the mesh's first point in the batch; `shown` tells which triangles are drawn; `pixel` is one pixel's size
// on a picture that reaches from -1 to 1; `lit` whether the points carry light or their own colour;
// `layered` whether paint lies on it, which needs the second texture places.
void AddOutline(const Mesh& mesh, std::uint32_t first, const std::vector<char>& shown, bool twoSided, bool lit,
                bool layered, Vector2 pixel, Batch& batch, std::vector<std::uint32_t>& indices);

}  // namespace Engine
