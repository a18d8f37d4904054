#pragma once

#include "engine/physics/Collider.h"
#include "engine/render/Mesh.h"

namespace Engine {

// Keeps exactly the mesh that it was given: on a skinned renderer it stands in the rest pose, unless it gets a baked
// one. Only front faces are hit.
class MeshCollider final : public Collider {
 public:
  const Ref<Mesh>& GetMesh() const { return mesh_; }
  void SetMesh(const Ref<Mesh>& mesh) {
    mesh_ = mesh;
    measured_ = nullptr;  // the next one may lie where the last one lay in memory
  }

  void WhenCreated() override;  // without a mesh it takes that of its object's renderer
  void Fields(Archive& fields) override;

 protected:
  std::optional<Touch> Meet(const Ray& ray, float length) const override;

 private:
  bool MayMeet(const Ray& ray, float length) const;

  Ref<Mesh> mesh_;
  mutable const Mesh* measured_ = nullptr;
  mutable unsigned measuredVersion_ = 0;
  mutable Bounds bounds_;
};

}  // namespace Engine
