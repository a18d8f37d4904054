#pragma once

#include "activities/salon/makeup/ZunaMakeupControlExecutorBase.h"
#include "engine/render/Texture.h"

namespace Brisel {

// Gives her other brows or eyes at the first touch of the tool. The eraser brings back her own.
class ZunaMakeupControlChange final : public ZunaMakeupControlExecutorBase {
 public:
  ZunaMakeupControlChange(const Engine::Ref<Engine::GameObject>& target, const std::string& materialProperty,
                          bool bakeMesh, const Engine::Ref<Engine::Texture>& originTexture);

  void SwitchItem(const Item&, const Item&) override {}
  void PaintDirectly() override;
  bool OnPaint(Engine::Vector2 screenPos) override;
  void Erase() override { ResetTexture(); }
  void ResetTexture();

 private:
  Engine::Ref<Engine::Material> m_Material;
  Engine::Ref<Engine::Texture> m_OriginTexture;
};

}  // namespace Brisel
