#pragma once

#include "characters/paint/PaintKitBase.h"

namespace Brisel {

// Paints straight into a picture: polish on a nail. Painting never makes a texel more transparent, erasing does.
class ZunaPaintKit final : public PaintKitBase {
 public:
  ZunaPaintKit() = default;
  explicit ZunaPaintKit(const Engine::Ref<Engine::GameObject>& pObj, const std::string& pMaterialProperty = {});
  explicit ZunaPaintKit(const Engine::Ref<Engine::Material>& pMaterial, const std::string& pMaterialProperty = {});
  ZunaPaintKit(const Engine::Ref<Engine::Material>& pMaterial, const std::string& pMaterialProperty, int pWidth,
               int pHeight, const Engine::Color& pColor);

  // Goes on with a copy of that texture, in that material. Without one it cannot paint until it gets one.
  void ResetTexture(const Engine::Ref<Engine::Material>& mat, const Engine::Ref<Engine::Texture>& _texture);

  void PaintPost() override;

  Engine::Color32 PaintPixel(Engine::Color32 pColor, std::uint8_t pMaskAlpha, std::uint8_t pBrushAlpha,
                             Engine::Color32 pBrushMixColor, Engine::Color32 pPatternColor) const;

 private:
  void TellThatTextureIsMissing() const override;
  void PaintTap(const PaintStamp& stamp, const PaintPixelDelegate& paint) override;
};

}  // namespace Brisel
