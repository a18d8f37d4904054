#pragma once

#include <functional>

#include "characters/paint/PaintStamp.h"
#include "engine/render/Material.h"
#include "engine/world/GameObject.h"

namespace Brisel {

// What a texel becomes: what it was, the mask's and the brush's alpha there, the brush's tint and the pattern's colour.
using PaintPixelDelegate =
    std::function<Engine::Color32(Engine::Color32 pLayerColor, std::uint8_t pMaskAlpha, std::uint8_t pBrushAlpha,
                                  Engine::Color32 pBrushMixColor, Engine::Color32 pPatternColor)>;

// What both paint kits share: a texture of their own in a material, the tools in hand, and marks along the finger's
// path. `ZunaPaintKit` paints straight into its picture, `ZunaMakeupPaintKit` on layers above it.
class PaintKitBase : public Engine::Shared {
 public:
  Engine::Ref<Engine::GameObject> Target;  // whose renderer is painted, if the kit was made for one
  Engine::Ref<Engine::Material> TargetMaterial;

  Engine::Ref<ZunaMakeupBrush> CurrentBrush;
  Engine::Ref<ZunaMakeupPattern> CurrentPattern;
  Engine::Ref<ZunaMakeupMask> CurrentPaintMask;
  bool IsEraseMode = false;
  PaintPixelDelegate PaintPixelFunc;  // none: the kit's own way

  // False, with a line in the log, when the material has no such property.
  virtual bool Init(const Engine::Ref<Engine::Material>& pMaterial, const std::string& pMaterialProperty = {});

  // A texture of its own takes the place of the material's one, as a copy of it or all in one colour.
  void InitTexture();
  void InitTexture(int pWidth, int pHeight, const Engine::Color& pColor);

  // The kit's own texture, none before it has one.
  const Engine::Ref<Engine::Texture>& TargetTexture() const { return mTargetTexture; }

  // Brushes are measured for a texture that is 512 texels wide. How much finer than that the kit's own one is.
  float Fineness() const { return mTargetTexture ? static_cast<float>(mTargetTexture->Width()) / 512 : 1; }

  // Whether it has a texture and all tools.
  virtual bool CanPaint() const;

  // Goes on with the stroke to that place of the texture, 0 to 1. Many calls in one frame are cheaper when only the
  // last one shows what they did.
  void Paint(Engine::Vector2 pTextureCoord, bool pIsSave = true);
  void PaintEnd() { mIsPainting = false; }
  virtual void PaintPost() = 0;  // shows what was painted and not shown yet

  // One step of a stroke with another way to paint, and what to do before and after its marks.
  void PaintProcess(Engine::Vector2 pTextureCoord, const PaintPixelDelegate& pPaintPixelFunc,
                    const std::function<void()>& pPrePaintFunc = {}, const std::function<void()>& pPostPaintFunc = {});
  // The same without a mark.
  void PaintProcessNew(Engine::Vector2 pTextureCoord, const PaintPixelDelegate& pPaintPixelFunc,
                       const std::function<void()>& pPrePaintFunc = {},
                       const std::function<void()>& pPostPaintFunc = {});

  // Gives the texture up; the material goes on showing it until it gets another one.
  void CleanTexture();

  static Engine::Color32 ErasePixel(Engine::Color32 pLayerColor, std::uint8_t pMaskAlpha, std::uint8_t pBrushAlpha,
                                    Engine::Color32 pBrushMixColor, Engine::Color32 pPatternColor);

 protected:
  void Begin(const Engine::Ref<Engine::GameObject>& pObj, const std::string& pMaterialProperty);
  void ShowTexture(const Engine::Ref<Engine::Texture>& texture);
  void LogErrorOfKit(const std::string& text) const;

  virtual void TellThatTextureIsMissing() const = 0;
  virtual void TextureChanged() {}
  virtual void PaintTap(const PaintStamp& stamp, const PaintPixelDelegate& paint) = 0;
  bool FillsBrush() const { return CurrentPattern->PatternFillMode == ZunaMakeupPattern::FillMode::BrushArea; }

  // The pattern's colour with the tint over it: halves darken or lighten it, grey leaves it.
  static Engine::Color32 Tinted(Engine::Color32 pattern, Engine::Color32 mix, int alpha);

  std::string mTargetMaterialProperty;
  Engine::Ref<Engine::Texture> mTargetTexture;

 private:
  bool BeginStep(Engine::Vector2 point);
  void Tap(Engine::Vector2 corner, const PaintPixelDelegate& paint);
  Engine::Vector2 TexelOf(Engine::Vector2 pTextureCoord) const;

  bool mIsPainting = false;
  Engine::Vector2 mLastPaintPos;
  PaintStamp stamp_;
};

inline Engine::Color32 PaintKitBase::Tinted(Engine::Color32 pattern, Engine::Color32 mix, int alpha) {
  const auto overlay = [](int base, int tint) {
    return static_cast<std::uint8_t>(base < 128 ? 2 * base * tint / 255 : 255 - 2 * (255 - base) * (255 - tint) / 255);
  };
  return {overlay(pattern.r, mix.r), overlay(pattern.g, mix.g), overlay(pattern.b, mix.b),
          static_cast<std::uint8_t>(alpha)};
}

}  // namespace Brisel
