#pragma once

#include "activities/salon/makeup/ZunaMakeupData.h"
#include "engine/physics/MeshCollider.h"
#include "engine/render/SkinnedMeshRenderer.h"

namespace Brisel {

class ZunaMakeupPaintKit;

// Works on one part of a girl's face: finds where the tool's tip touches it, and leaves what the item leaves there.
class ZunaMakeupControlExecutorBase : public Engine::Shared {
 public:
  using Item = Engine::Ref<ZunaMakeupItemData>;

  // The mesh that takes the tool stands as she stands now, or as her model does when it is not baked.
  ZunaMakeupControlExecutorBase(const Engine::Ref<Engine::GameObject>& target, const std::string& materialProperty,
                                bool bakeMesh);

  // The tool finds her as she stands now.
  void Bake();

  // Leaves her as she is, with what is painted.
  virtual void Clear();

  virtual void SwitchItem(const Item& oldData, const Item& newData) = 0;  // either may be none
  virtual void PaintDirectly() = 0;                                       // all of it at once
  virtual bool OnPaint(Engine::Vector2 screenPos) = 0;                    // whether the tool touched it
  virtual bool OnPaintEnd();                                              // whether it did so since the last end
  virtual void Erase() = 0;

  const Item& ItemData() const { return m_ItemData; }
  void TakeItem(const Item& item);
  const Engine::Ref<ZunaMakeupPaintKit>& PaintKit() const { return m_PaintKit; }

 protected:
  Engine::RayHit Touch(Engine::Vector2 screenPos) const;

  Item m_ItemData;
  Engine::Ref<Engine::SkinnedMeshRenderer> m_Renderer;
  Engine::Ref<Engine::MeshCollider> m_MeshCollider;
  Engine::Ref<ZunaMakeupPaintKit> m_PaintKit;  // none when it does not paint
  std::string m_MaterialProperty;
  bool m_PaintValid = false;  // this stroke has touched it

 private:
  bool m_ColliderIsOwned = false;
  Engine::Ref<Engine::Mesh> m_OriginMesh;
};

}  // namespace Brisel
