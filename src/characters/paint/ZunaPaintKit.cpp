/*
 * Paints straight into the pixels of one texture. The constructors that take a material set up the
 * texture only when Init succeeds. Each tap runs through PaintTap, which blends texel by texel and
 * marks the changed rectangle; PaintPost then applies the pending changes.
 */
#include "characters/paint/ZunaPaintKit.h"

#include <algorithm>

namespace Brisel {

using Engine::Color32;
using Engine::Ref;

ZunaPaintKit::ZunaPaintKit(const Ref<Engine::GameObject>& pObj, const std::string& pMaterialProperty) {
  Begin(pObj, pMaterialProperty);
}

ZunaPaintKit::ZunaPaintKit(const Ref<Engine::Material>& pMaterial, const std::string& pMaterialProperty) {
  if (Init(pMaterial, pMaterialProperty)) InitTexture();
}

ZunaPaintKit::ZunaPaintKit(const Ref<Engine::Material>& pMaterial, const std::string& pMaterialProperty, int pWidth,
                           int pHeight, const Engine::Color& pColor) {
  if (Init(pMaterial, pMaterialProperty)) InitTexture(pWidth, pHeight, pColor);
}

// The current texture is cleaned up before the check, so a null one ends in the error message.
// Otherwise the strokes go into a copy.
void ZunaPaintKit::ResetTexture(const Ref<Engine::Material>& mat, const Ref<Engine::Texture>& _texture) {
  CleanTexture();
  if (!_texture) return TellThatTextureIsMissing();
  TargetMaterial = mat;
  ShowTexture(_texture->Copy());
}

void ZunaPaintKit::TellThatTextureIsMissing() const { LogErrorOfKit("->InitTarget: target texture not found !"); }

void ZunaPaintKit::PaintPost() {
  if (mTargetTexture) mTargetTexture->Apply();
}

Color32 ZunaPaintKit::PaintPixel(Color32 pColor, std::uint8_t pMaskAlpha, std::uint8_t pBrushAlpha,
                                 Color32 pBrushMixColor, Color32 pPatternColor) const {
  if (pMaskAlpha == 0 || pBrushAlpha == 0) return pColor;
  // The weaker of pattern and brush sets the strength: pattern alpha 200 under brush 120 gives
  // 120. When FillsBrush() holds, the brush alone decides.
  return Tinted(pPatternColor, pBrushMixColor, FillsBrush() ? pBrushAlpha : std::min(pPatternColor.a, pBrushAlpha));
}

void ZunaPaintKit::PaintTap(const PaintStamp& stamp, const PaintPixelDelegate& paint) {
  const Color32 mix = CurrentBrush->MixColor;
  Color32* const pixels = mTargetTexture->EditPixels().data();
  stamp.ForEach([&](std::size_t texel, std::uint8_t mask, std::uint8_t brush, Color32 pattern) {
    Color32& pixel = pixels[texel];
    Color32 painted = paint ? paint(pixel, mask, brush, mix, pattern) : PaintPixel(pixel, mask, brush, mix, pattern);
    // Keeps the higher alpha, so a faint stroke of 60 over 180 leaves 180. Erasing skips this, or
    // it could not lower alpha.
    if (!IsEraseMode) painted.a = std::max(painted.a, pixel.a);
    pixel = painted;
  });
  mTargetTexture->Touch(stamp.Columns().first, stamp.Rows().first, stamp.Columns().count, stamp.Rows().count);
}

}  // namespace Brisel
