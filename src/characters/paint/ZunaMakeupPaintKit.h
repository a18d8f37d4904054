#pragma once

#include <algorithm>
#include <memory>

#include "characters/paint/PaintKitBase.h"

namespace Brisel {

// A transparent sheet over the picture. Paint on it can go without a trace.
class ZunaMakeupCanvasLayer : public Engine::Shared {
 public:
  using Row = std::shared_ptr<std::vector<Engine::Color32>>;

  ZunaMakeupCanvasLayer(int id, int height) : LayerId(id) { Reset(height); }

  const int LayerId;  // higher ones lie above

  // Below 0 when this one lies under the other. None lies under all.
  int CompareTo(const Engine::Ref<ZunaMakeupCanvasLayer>& other) const {
    return other ? (LayerId > other->LayerId) - (LayerId < other->LayerId) : 1;
  }

  // Most of a sheet is empty: a row is none until something is painted there. Sheets share those that are alike.
  std::vector<Row> LayerPixels;

  void Reset(int height) { LayerPixels.assign(static_cast<std::size_t>(height), nullptr); }
  bool IsEmpty() const {
    return std::ranges::none_of(LayerPixels, [](const Row& row) { return row != nullptr; });
  }
};

// Paints makeup and treatments on layers over a face that stays untouched below them:
//
//   const auto kit = Make<ZunaMakeupPaintKit>(head, "_DetailTex1");
//   kit->SetCurrentCanvasLayer(0);
//   kit->CurrentBrush = Make<ZunaMakeupBrush>(LoadResource<Texture>("brush/brush"));
//   ... mask and pattern ...
//   kit->Paint(hit.texel);      // with each move of the finger
//   kit->PaintEnd();            // when it leaves
class ZunaMakeupPaintKit final : public PaintKitBase {
 public:
  ZunaMakeupPaintKit() = default;
  explicit ZunaMakeupPaintKit(const Engine::Ref<Engine::GameObject>& pObj, const std::string& pMaterialProperty = {});
  explicit ZunaMakeupPaintKit(const Engine::Ref<Engine::Material>& pMaterial,
                              const std::string& pMaterialProperty = {});
  ZunaMakeupPaintKit(const Engine::Ref<Engine::Material>& pMaterial, const std::string& pMaterialProperty, int pWidth,
                     int pHeight, const Engine::Color& pColor);

  bool Init(const Engine::Ref<Engine::Material>& pMaterial, const std::string& pMaterialProperty = {}) override;

  // Makes the layer when there is none of that number.
  void SetCurrentCanvasLayer(int pLayerId);
  const Engine::Ref<ZunaMakeupCanvasLayer>& CurrentCanvasLayer() const { return mCurrentCanvasLayer; }
  bool CanPaint() const override { return PaintKitBase::CanPaint() && mCurrentCanvasLayer; }

  // All that another one has painted on a picture of the same size. False when its size is another.
  bool TakeLayers(const ZunaMakeupPaintKit& from);

  // Not 0: where there is paint it takes the place of the picture instead of lying on it. So lashes can become finer.
  void SetMixMode(int mode) { m_MixMode = mode; }

  void PaintPost() override;
  void ResetCurrentLayer();
  void Reset();          // clears all layers
  void ApplyToTarget();  // what is painted belongs to the picture from now on
  void ResetByTexture(const Engine::Ref<Engine::Texture>& originTexture);  // another picture, and clear layers

  Engine::Color32 PaintPixel(Engine::Color32 pLayerColor, std::uint8_t pMaskAlpha, std::uint8_t pBrushAlpha,
                             Engine::Color32 pBrushMixColor, Engine::Color32 pPatternColor) const;

 private:
  struct Span {
    int from = 0, to = 0;
  };

  void TellThatTextureIsMissing() const override;
  void TextureChanged() override;
  void PaintTap(const PaintStamp& stamp, const PaintPixelDelegate& paint) override;
  void PaintRow(const PaintStamp& stamp, int row, ZunaMakeupCanvasLayer::Row& sheet, const PaintPixelDelegate& paint);
  void Compose(Span rows, bool withBase);
  Engine::Color32 Composed(std::size_t column, const Engine::Color32* base);

  std::vector<Engine::Color32> mTargetOriginPixels;
  std::vector<Engine::Ref<ZunaMakeupCanvasLayer>> mSortedCanvasLayers;  // the lowest first
  Engine::Ref<ZunaMakeupCanvasLayer> mCurrentCanvasLayer;
  int m_MixMode = 0;

  // What was painted since it was last shown: a part of each row.
  std::vector<Span> touched_;
  Span touchedRows_;

  std::vector<Engine::Color32> blank_;  // where a row begins

  // For the row that is being composed: the layers from the top down, and what each gives to a texel.
  std::vector<const Engine::Color32*> sheets_;
  std::vector<Engine::Color32> mPixelColorBuffers;
};

}  // namespace Brisel
