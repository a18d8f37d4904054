#pragma once

// Draws a mesh where its object stands.

#include "engine/render/Renderer.h"

namespace Engine {

class MeshRenderer final : public Renderer {
 public:
  Ref<Mesh> GetMesh() const override { return mesh_; }
  void SetMesh(const Ref<Mesh>& mesh) override { mesh_ = mesh; }
  Bounds WorldBounds() const override;
  void Fields(Archive& fields) override;

 private:
  Ref<Mesh> mesh_;
};

}  // namespace Engine
