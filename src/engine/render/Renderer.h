#pragma once

// What all drawn components share: their materials. A renderer's own materials are copied from the shared ones when
// somebody first asks for them, so that painting one girl does not paint all.

#include <functional>
#include <vector>

#include "engine/motion/Tinted.h"
#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/world/Component.h"

namespace Engine {

class Camera;

class Renderer : public Component, public Tinted {
 public:
  ~Renderer() override;

  // One material a submesh. More of them draw the last submesh again on top; an empty place draws nothing.
  const std::vector<Ref<Material>>& SharedMaterials() const { return materials_; }
  void SetSharedMaterials(std::vector<Ref<Material>> materials);
  Ref<Material> SharedMaterial() const { return materials_.empty() ? nullptr : materials_.front(); }
  void SetSharedMaterial(const Ref<Material>& material);

  const std::vector<Ref<Material>>& Materials();  // its own
  Ref<Material> GetMaterial();  // its own first one
  void SetMaterial(const Ref<Material>& material) { SetSharedMaterial(material); }

  // Of its first material; setting it changes its own alone.
  Color GetColor() const override;
  void SetColor(const Color& color) override;

  virtual Bounds WorldBounds() const = 0;
  virtual Ref<Mesh> GetMesh() const { return nullptr; }
  virtual void SetMesh(const Ref<Mesh>&) {}

  // From the mesh to the world: one matrix, or one for each bone.
  virtual void Placement(std::vector<Matrix4>& matrices) const;

  // Called when a camera is about to draw it: a mirror draws its picture first.
  std::function<void(Camera&)> beforeDrawn;

  void WhenEnabled() override;
  void WhenDisabled() override;
  void Fields(Archive& fields) override;

  // All that are switched on, in no order.
  static const std::vector<Renderer*>& Enabled();

 private:
  std::vector<Ref<Material>> materials_;
  std::vector<bool> own_;
};

}  // namespace Engine
