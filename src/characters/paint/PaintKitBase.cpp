/*
 * Turns finger positions on a texture into marks of the brush along their path. Begin or Init
 * binds a material property and drops the tools, InitTexture puts a texture into it, and then the
 * caller sets brush, pattern and mask. From there Paint runs through PaintProcess, BeginStep and
 * Tap to the derived kit's PaintTap, and PaintPost shows the outcome. Between calls the stroke
 * lives in mIsPainting and mLastPaintPos, until PaintEnd.
 */
#include "characters/paint/PaintKitBase.h"

#include <algorithm>

#include "engine/device/Console.h"
#include "engine/render/Renderer.h"

namespace Brisel {

using Engine::Color32;
using Engine::Ref;
using Engine::Texture;
using Engine::Vector2;

void PaintKitBase::Begin(const Ref<Engine::GameObject>& pObj, const std::string& pMaterialProperty) {
  const auto renderer = pObj ? pObj->Get<Engine::Renderer>() : nullptr;
  if (!renderer || !renderer->SharedMaterial())
    return LogErrorOfKit("->Constructor: target material not found in object !");
  Target = pObj;
  if (Init(renderer->GetMaterial(), pMaterialProperty)) InitTexture();
}

bool PaintKitBase::Init(const Ref<Engine::Material>& pMaterial, const std::string& pMaterialProperty) {
  TargetMaterial = pMaterial;
  mTargetMaterialProperty = pMaterialProperty.empty() ? "_MainTex" : pMaterialProperty;
  if (!pMaterial || !pMaterial->Has(mTargetMaterialProperty)) {
    LogErrorOfKit("->InitMaterial: target material or property not found !");
    return false;
  }
  // Tools set before Init are lost here, so set them after it. When the check above fails they
  // stay, though material and property name are already the new ones.
  IsEraseMode = false;
  CurrentBrush = nullptr;
  CurrentPattern = nullptr;
  CurrentPaintMask = nullptr;
  PaintPixelFunc = nullptr;
  return true;
}

void PaintKitBase::InitTexture() {
  const auto source = TargetMaterial ? TargetMaterial->GetTexture(mTargetMaterialProperty) : nullptr;
  if (!source) return TellThatTextureIsMissing();
  ShowTexture(source->Copy());
}

void PaintKitBase::InitTexture(int pWidth, int pHeight, const Engine::Color& pColor) {
  ShowTexture(Texture::Create(pWidth, pHeight, pColor));
}

void PaintKitBase::ShowTexture(const Ref<Texture>& texture) {
  // The texture has to be in place before TextureChanged, whose override in the layered kit reads
  // its pixels and size.
  mTargetTexture = texture;
  if (TargetMaterial) TargetMaterial->SetTexture(mTargetMaterialProperty, texture);
  TextureChanged();
}

void PaintKitBase::CleanTexture() { mTargetTexture = nullptr; }

bool PaintKitBase::CanPaint() const { return mTargetTexture && CurrentBrush && CurrentPattern && CurrentPaintMask; }

void PaintKitBase::Paint(Vector2 pTextureCoord, bool pIsSave) {
  static const PaintPixelDelegate erase = &ErasePixel;
  PaintProcess(pTextureCoord, IsEraseMode ? erase : PaintPixelFunc);
  if (pIsSave) PaintPost();
}

void PaintKitBase::PaintProcess(Vector2 pTextureCoord, const PaintPixelDelegate& pPaintPixelFunc,
                                const std::function<void()>& pPrePaintFunc,
                                const std::function<void()>& pPostPaintFunc) {
  const Vector2 point = TexelOf(pTextureCoord);
  if (!BeginStep(point)) return;
  if (pPrePaintFunc) pPrePaintFunc();

  const Vector2 extents = CurrentBrush->Extents(), spacing = CurrentBrush->PointMaxSpacing();
  const Vector2 way = point - mLastPaintPos, size = mTargetTexture->Size();
  // A finger that jumps far was lifted or went around her face: no line between.
  if (std::abs(way.x) < size.x * 0.25f && std::abs(way.y) < size.y * 0.25f) {
    // Neighbouring marks lie no further apart than the spacing on either axis. A way of 40 texels
    // with a spacing of 16 gives 3 marks: the loop sets two, 13.3 and 26.7 texels along, and the
    // Tap below sets the last exactly at the point. A first touch has no way and gets just that
    // last one.
    const float marks = std::ceil(std::max(std::abs(way.x) / spacing.x, std::abs(way.y) / spacing.y));
    Vector2 corner = mLastPaintPos - extents;
    for (int i = 1; i < static_cast<int>(marks); ++i) Tap(corner += way / marks, pPaintPixelFunc);
  }
  Tap(point - extents, pPaintPixelFunc);

  if (pPostPaintFunc) pPostPaintFunc();
  mLastPaintPos = point;
}

void PaintKitBase::PaintProcessNew(Vector2 pTextureCoord, const PaintPixelDelegate&,
                                   const std::function<void()>& pPrePaintFunc,
                                   const std::function<void()>& pPostPaintFunc) {
  const Vector2 point = TexelOf(pTextureCoord);
  if (!BeginStep(point)) return;
  if (pPrePaintFunc) pPrePaintFunc();
  if (pPostPaintFunc) pPostPaintFunc();
  // The place moves on though nothing is marked, so a PaintProcess that follows draws its line
  // from here.
  mLastPaintPos = point;
}

Vector2 PaintKitBase::TexelOf(Vector2 pTextureCoord) const {
  return mTargetTexture ? pTextureCoord * mTargetTexture->Size() : Vector2();
}

bool PaintKitBase::BeginStep(Vector2 point) {
  // A refused step also ends the stroke, so the next accepted one starts at its own point without
  // a line from the old place.
  if (!CanPaint()) return mIsPainting = false;
  if (!mIsPainting) mLastPaintPos = point;
  return mIsPainting = true;
}

void PaintKitBase::Tap(Vector2 corner, const PaintPixelDelegate& paint) {
  stamp_.Place(corner, mTargetTexture->Width(), mTargetTexture->Height(), *CurrentBrush, *CurrentPaintMask,
               *CurrentPattern);
  if (stamp_.Rows().count > 0) PaintTap(stamp_, paint);
}

Color32 PaintKitBase::ErasePixel(Color32 pLayerColor, std::uint8_t pMaskAlpha, std::uint8_t pBrushAlpha, Color32,
                                 Color32) {
  if (pMaskAlpha == 0) return pLayerColor;
  // The subtraction is done in int, so 100 less 150 gives -50 and then 0 instead of wrapping round
  // to 206.
  pLayerColor.a = static_cast<std::uint8_t>(std::max(pLayerColor.a - pBrushAlpha, 0));
  return pLayerColor;
}

void PaintKitBase::LogErrorOfKit(const std::string& text) const {
  Engine::LogError(Engine::ClassName(typeid(*this)) + text);
}

}  // namespace Brisel
