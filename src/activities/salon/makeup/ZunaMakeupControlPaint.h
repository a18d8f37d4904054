#pragma once

#include <optional>

#include "activities/salon/makeup/ZunaMakeupControlExecutorBase.h"
#include "engine/render/Texture.h"

namespace Brisel {

// Paints with a brush. What it leaves lies on a layer that the eraser clears.
class ZunaMakeupControlPaint : public ZunaMakeupControlExecutorBase {
 public:
  // A sample takes the place of the texture that she has.
  ZunaMakeupControlPaint(const Engine::Ref<Engine::GameObject>& target, const std::string& materialProperty,
                         bool bakeMesh, const Engine::Ref<Engine::Texture>& sampleTexture, bool useUV2);

  void SwitchItem(const Item& oldData, const Item& newData) override;
  void PaintDirectly() override;
  bool OnPaint(Engine::Vector2 screenPos) override;
  bool OnPaintEnd() override;
  void Erase() override;

 protected:
  virtual int MarksPerMove() const { return 1; }

  bool m_UseUV2 = false;  // its texture lies on the second texture places

 private:
  bool PaintAt(Engine::Vector2 screenPos);
  bool IsAway(Engine::Vector2 place) const;

  bool m_Moves = false;  // the tool has been seen before in this stroke
  Engine::Vector2 m_LastScreenPos;
  std::optional<Engine::Vector2> m_LastMark;  // of this stroke, on its texture
};

// Covers faster: each move of the finger leaves several marks on one another.
class ZunaMakeupControlPaintModified final : public ZunaMakeupControlPaint {
 public:
  using ZunaMakeupControlPaint::ZunaMakeupControlPaint;

 protected:
  int MarksPerMove() const override { return m_UseUV2 ? 2 : 3; }
};

// Tints the picture that it paints.
class ZunaMakeupControlPaintBlendColor final : public ZunaMakeupControlPaint {
 public:
  ZunaMakeupControlPaintBlendColor(const Engine::Ref<Engine::GameObject>& target, const std::string& materialProperty,
                                   bool bakeMesh, const Engine::Ref<Engine::Texture>& sampleTexture, bool useUV2);

  Engine::Color32 m_BlendColor{255, 255, 255, 255};

  Engine::Color32 PaintPixelBlendColor(Engine::Color32 pLayerColor, std::uint8_t pMaskAlpha, std::uint8_t pBrushAlpha,
                                       Engine::Color32 pBrushMixColor, Engine::Color32 pPatternColor) const;
};

}  // namespace Brisel
