#pragma once

// Draws a mesh that bends with a skeleton. Its bones are transforms anywhere in the scene, so clothes can be hung on
// the skeleton of the girl who wears them.

#include "engine/render/Renderer.h"

namespace Engine {

class SkinnedMeshRenderer final : public Renderer {
 public:
  Ref<Mesh> GetMesh() const override { return mesh_; }
  void SetMesh(const Ref<Mesh>& mesh) override { mesh_ = mesh; }

  // In the order of the mesh's binds. An empty place holds nothing: its points stay with their other bones.
  const std::vector<Ref<Transform>>& Bones() const { return bones_; }
  void SetBones(std::vector<Ref<Transform>> bones) { bones_ = std::move(bones); }

  // The top of the skeleton. All that hangs on one hides each other's regions (see Mesh::hides).
  const Ref<Transform>& RootBone() const { return rootBone_; }
  void SetRootBone(const Ref<Transform>& bone) { rootBone_ = bone; }

  // The pose as it is now, against this object's position and rotation; its scale is in the points.
  Ref<Mesh> Bake() const;

  Bounds WorldBounds() const override;
  void Placement(std::vector<Matrix4>& matrices) const override;
  void Fields(Archive& fields) override;

 private:
  Ref<Mesh> mesh_;
  std::vector<Ref<Transform>> bones_;
  Ref<Transform> rootBone_;
};

}  // namespace Engine
