#include "engine/render/MeshRenderer.h"

#include "engine/world/Transform.h"

namespace Engine {

Bounds MeshRenderer::WorldBounds() const {
  const Matrix4& matrix = GetTransform().Matrix();
  const Vector3 here = matrix.Column(3);
  if (!mesh_) return {here, here};
  const Bounds own = mesh_->GetBounds();
  const Vector3 corners[] = {own.min, own.max};
  const Vector3 first = matrix.Point(own.min);
  Bounds bounds = {first, first};
  for (int i = 1; i < 8; ++i)
    bounds.Include(matrix.Point({corners[i & 1].x, corners[i >> 1 & 1].y, corners[i >> 2].z}));
  return bounds;
}

void MeshRenderer::Fields(Archive& fields) {
  Renderer::Fields(fields);
  fields("mesh", mesh_);
}

}  // namespace Engine
