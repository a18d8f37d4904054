#pragma once

// Works out where a mesh's points are: moved with its object, or bent with a skeleton. Drawing and baking share it.

#include <span>
#include <vector>

#include "engine/render/Mesh.h"

namespace Engine {

struct PosedPoints {
  std::vector<Vector3> points;
  std::vector<Vector3> normals;  // not of length 1
};

// One matrix for all points, or one for each bone. A bone that is missing has a matrix of zeros.
void Pose(const Mesh& mesh, std::span<const Matrix4> matrices, PosedPoints& into);

}  // namespace Engine
