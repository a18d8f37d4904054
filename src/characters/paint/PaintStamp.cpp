/*
 * Works out, once per mark, which columns and rows of the canvas a brush covers and which column
 * and row of mask, brush and pattern belong to each. The two axes are measured apart from each
 * other, and ForEachInRow later joins them. Place keeps plain pointers to the tools, so they must
 * outlive the use of the stamp.
 */
#include "characters/paint/PaintStamp.h"

#include <algorithm>

namespace Brisel {
namespace {

constexpr float FarOutside = 1e6f;

int At(double place, int length) { return std::clamp(static_cast<int>(place), 0, length - 1); }

}  // namespace

void PaintStamp::Place(Engine::Vector2 corner, int canvasWidth, int canvasHeight, const ZunaMakeupBrush& brush,
                       const ZunaMakeupMask& mask, const ZunaMakeupPattern& pattern) {
  canvasWidth_ = canvasWidth;
  brush_ = &brush;
  mask_ = &mask;
  pattern_ = &pattern;
  columns_ = Measure(across_, corner.x, brush.Size().x, {canvasWidth, mask.Width(), brush.Width(), pattern.Width()});
  rows_ = Measure(up_, corner.y, brush.Size().y, {canvasHeight, mask.Height(), brush.Height(), pattern.Height()});
  // Callers can tell from the rows alone that a mark misses the canvas.
  if (columns_.count == 0) rows_.count = 0;
}

// Brush and mask are stretched over their areas; samples are taken in the middle of each texel.
PaintStamp::Range PaintStamp::Measure(std::vector<Sample>& samples, float corner, float size,
                                      const Lengths& lengths) const {
  samples.clear();
  // Comparisons with NaN are false, so such a corner is refused here too, before the casts to int
  // below.
  const bool isSound = std::abs(corner) < FarOutside && size < FarOutside && lengths.canvas > 0 && lengths.mask > 0 &&
                       lengths.brush > 0 && lengths.pattern > 0;
  if (!isSound) return {};
  const int begin = static_cast<int>(corner), whole = static_cast<int>(size);
  const int first = std::max(begin, 0);
  // Cuts off what hangs over either edge. With a corner at -3 and a size of 10, first is 0 and
  // count 7.
  const int count = std::min(whole + std::min(begin, 0), lengths.canvas - first);
  if (count <= 0) return {};

  const double brushStep = static_cast<double>(lengths.brush) / whole;
  const double maskStep = static_cast<double>(lengths.mask) / lengths.canvas;
  const bool inBrush = pattern_->PatternFillMode == ZunaMakeupPattern::FillMode::BrushArea;
  const double patternStep =
      inBrush ? brushStep * lengths.pattern / lengths.brush : static_cast<double>(lengths.pattern) / lengths.canvas;
  // Starts half a step in and skips the texels cut off on the lower side. A brush picture 64 wide
  // over 16 texels has a step of 4 and is read at 2, 6, 10 and so on.
  double inBrushAt = brushStep * 0.5 + brushStep * (first - begin);
  double inMaskAt = (first + 0.5) * maskStep;
  double inPatternAt = inBrush ? inBrushAt * lengths.pattern / lengths.brush : (first + 0.5) * patternStep;
  for (int i = 0; i < count; ++i) {
    samples.push_back({At(inMaskAt, lengths.mask), At(inBrushAt, lengths.brush), At(inPatternAt, lengths.pattern)});
    inMaskAt += maskStep;
    inBrushAt += brushStep;
    inPatternAt += patternStep;
  }
  return {first, count};
}

}  // namespace Brisel
