#include "engine/render/Posing.h"

#include <cstring>

namespace Engine {
namespace {

// The compiler makes one instruction of what is done with all four.
using Four = float __attribute__((vector_size(16)));

struct Columns {
  Four x = {}, y = {}, z = {}, at = {};

  static Columns Of(const Matrix4& matrix) {
    Columns columns;
    static_assert(sizeof columns == sizeof matrix.m);
    std::memcpy(&columns, matrix.m, sizeof columns);
    return columns;
  }
  void Add(const Columns& o, float weight) {
    x += o.x * weight;
    y += o.y * weight;
    z += o.z * weight;
    at += o.at * weight;
  }
  Vector3 Point(const Vector3& p) const {
    const Four moved = x * p.x + y * p.y + z * p.z + at;
    const Vector3 place(moved[0], moved[1], moved[2]);
    const float held = moved[3];  // less than all, when a bone is missing: the others take its share
    return held > 0.999f || held < 0.001f ? place : place / held;
  }
  Vector3 Direction(const Vector3& d) const {
    const Four turned = x * d.x + y * d.y + z * d.z;
    return {turned[0], turned[1], turned[2]};
  }
};

}  // namespace

void Pose(const Mesh& mesh, std::span<const Matrix4> matrices, PosedPoints& into) {
  const std::size_t count = mesh.points.size();
  into.points.resize(count);
  into.normals.resize(mesh.normals.size());
  const bool bends = !mesh.influences.empty() && !mesh.binds.empty() && matrices.size() >= mesh.binds.size();
  std::vector<Columns> bones;
  for (const Matrix4& matrix : matrices) bones.push_back(Columns::Of(matrix));
  for (std::size_t i = 0; i < count; ++i) {
    Columns blend;
    if (bends) {
      const Mesh::Influence& influence = mesh.influences[i];
      for (std::size_t k = 0; k < 4; ++k)
        if (influence.weights[k] > 0) blend.Add(bones[influence.bones[k]], influence.weights[k]);
    } else {
      blend = bones.front();
    }
    into.points[i] = blend.Point(mesh.points[i]);
    if (!mesh.normals.empty()) into.normals[i] = blend.Direction(mesh.normals[i]);
  }
}

}  // namespace Engine
