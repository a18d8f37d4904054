#pragma once

#include "characters/paint/ZunaMakeupBrush.h"
#include "characters/paint/ZunaMakeupPattern.h"

namespace Brisel {

// One mark of a brush on a canvas: which texels it touches, and what of brush, mask and pattern lies over each.
class PaintStamp {
 public:
  struct Range {
    int first = 0, count = 0;
  };

  // The corner is the brush's lower left one, in texels of the canvas; it may lie outside.
  void Place(Engine::Vector2 corner, int canvasWidth, int canvasHeight, const ZunaMakeupBrush& brush,
             const ZunaMakeupMask& mask, const ZunaMakeupPattern& pattern);

  Range Columns() const { return columns_; }
  Range Rows() const { return rows_; }

  // Calls paint(texel, mask alpha, brush alpha, pattern colour) for each texel.
  template <class Paint>
  void ForEach(const Paint& paint) const {
    for (int row = 0; row < rows_.count; ++row) {
      const std::size_t first = static_cast<std::size_t>(rows_.first + row) * static_cast<std::size_t>(canvasWidth_);
      ForEachInRow(row, [&](std::size_t column, std::uint8_t mask, std::uint8_t brush, Engine::Color32 pattern) {
        paint(first + column, mask, brush, pattern);
      });
    }
  }

  // The same for one of its rows, with the column in place of the texel.
  template <class Paint>
  void ForEachInRow(int row, const Paint& paint) const {
    const Sample& up = up_[static_cast<std::size_t>(row)];
    const std::uint8_t* mask = mask_->Alphas().data() + up.mask * mask_->Width();
    const std::uint8_t* brush = brush_->Alphas().data() + up.brush * brush_->Width();
    const Engine::Color32* pattern = pattern_->PatternPixels().data() + up.pattern * pattern_->Width();
    auto column = static_cast<std::size_t>(columns_.first);
    for (const Sample& across : across_)
      paint(column++, mask[across.mask], brush[across.brush], pattern[across.pattern]);
  }

 private:
  struct Sample {  // a column, or a row, of each picture
    int mask, brush, pattern;
  };
  struct Lengths {
    int canvas, mask, brush, pattern;
  };
  Range Measure(std::vector<Sample>& samples, float corner, float size, const Lengths& lengths) const;

  int canvasWidth_ = 0;
  const ZunaMakeupBrush* brush_ = nullptr;
  const ZunaMakeupMask* mask_ = nullptr;
  const ZunaMakeupPattern* pattern_ = nullptr;
  Range columns_, rows_;
  std::vector<Sample> across_, up_;
};

}  // namespace Brisel
