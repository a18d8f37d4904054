#pragma once

#include "characters/dress/ZunaDressItemHolder.h"
#include "engine/render/SkinnedMeshRenderer.h"

namespace Brisel {

// An item that a girl wears, with the renderers that hang on her skeleton for it.
class ZunaDressItemModelSet : public Engine::Shared {
 public:
  explicit ZunaDressItemModelSet(const Engine::Ref<ZunaDressItemHolder>& itemHolder) : ItemHolder(itemHolder) {}

  Engine::Ref<ZunaDressItemHolder> ItemHolder;
  std::vector<Engine::Ref<Engine::SkinnedMeshRenderer>> ItemRenderers;

  // Whether it is seen.
  bool IsActive() const { return m_IsActive; }
  void SetIsActive(bool isActive) {
    if (isActive == std::exchange(m_IsActive, isActive)) return;
    for (const auto& renderer : ItemRenderers) renderer->Object().SetActive(isActive);
  }

 private:
  bool m_IsActive = true;
};

using ZunaDressItemModelSets = std::vector<Engine::Ref<ZunaDressItemModelSet>>;

}  // namespace Brisel
