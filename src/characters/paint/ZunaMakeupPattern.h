#pragma once

#include <vector>

#include "engine/render/Texture.h"

namespace Brisel {

// The colours that a tool paints. Without a picture it paints white.
class ZunaMakeupPattern : public Engine::Shared {
 public:
  enum class FillMode {
    CanvasArea,  // lies over the whole canvas: the brush uncovers what is drawn there
    BrushArea,   // lies in each mark of the brush, like a stamp
  };

  ZunaMakeupPattern(const Engine::Ref<Engine::Texture>& texture, FillMode fill) : PatternFillMode(fill) {
    SetPatternMask(texture);
  }

  FillMode PatternFillMode;

  void SetPatternMask(const Engine::Ref<Engine::Texture>& texture);

  int Width() const { return mMaskWidth; }
  int Height() const { return mMaskHeight; }
  const std::vector<Engine::Color32>& PatternPixels() const { return mMaskPixels; }

 private:
  int mMaskWidth = 0;
  int mMaskHeight = 0;
  std::vector<Engine::Color32> mMaskPixels;
};

}  // namespace Brisel
