#include "engine/render/SkinnedMeshRenderer.h"

#include <algorithm>

#include "engine/render/Posing.h"
#include "engine/world/Transform.h"

namespace Engine {

void SkinnedMeshRenderer::Placement(std::vector<Matrix4>& matrices) const {
  if (!mesh_ || mesh_->influences.empty()) return Renderer::Placement(matrices);
  matrices.assign(mesh_->binds.size(), Matrix4{{}});
  for (std::size_t i = 0; i < matrices.size() && i < bones_.size(); ++i)
    if (const Transform* bone = bones_[i].Get()) matrices[i] = bone->Matrix() * mesh_->binds[i];
}

Bounds SkinnedMeshRenderer::WorldBounds() const {
  const Vector3 here = GetTransform().Position();
  Bounds bounds = {here, here};
  if (!mesh_) return bounds;
  bool first = true;
  const std::vector<float>& reaches = mesh_->Reaches();
  for (std::size_t i = 0; i < std::min(reaches.size(), bones_.size()); ++i) {
    const Transform* bone = bones_[i].Get();
    if (!bone || reaches[i] < 0) continue;
    const Matrix4& matrix = bone->Matrix();
    const float reach = reaches[i] * matrix.Column(0).Length();
    const Vector3 place = matrix.Column(3), around(reach, reach, reach);
    if (std::exchange(first, false)) bounds = {place, place};
    bounds.Include(place - around);
    bounds.Include(place + around);
  }
  return bounds;
}

Ref<Mesh> SkinnedMeshRenderer::Bake() const {
  const Ref<Mesh> baked = Make<Mesh>();
  if (!mesh_) return baked;
  const Transform& own = GetTransform();
  const Matrix4 toHere = Matrix4::Place(own.Position(), own.Rotation(), {1, 1, 1}).Inverse();
  std::vector<Matrix4> matrices;
  Placement(matrices);
  for (Matrix4& matrix : matrices)
    if (matrix.m[15] != 0) matrix = toHere * matrix;
  PosedPoints posed;
  Pose(*mesh_, matrices, posed);
  baked->points = std::move(posed.points);
  baked->normals = std::move(posed.normals);
  for (Vector3& normal : baked->normals) normal = normal.Normalized();
  baked->texels = mesh_->texels;
  baked->texels2 = mesh_->texels2;
  baked->colors = mesh_->colors;
  baked->indices = mesh_->indices;
  baked->parts = mesh_->parts;
  baked->SetName(mesh_->Name());
  return baked;
}

void SkinnedMeshRenderer::Fields(Archive& fields) {
  Renderer::Fields(fields);
  fields("mesh", mesh_)("bones", bones_)("rootBone", rootBone_);
}

}  // namespace Engine
