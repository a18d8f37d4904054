/*
 * Keeps a brush's size, half size and mark spacing in step with each other. The constructors end
 * in Begin, which goes through SetSize and so through SetPointMaxSpacing, and the setters can be
 * called again later.
 */
#include "characters/paint/ZunaMakeupBrush.h"

#include <algorithm>

namespace Brisel {

using Engine::Color32;
using Engine::Ref;
using Engine::Texture;
using Engine::Vector2;

namespace {

// The last step matters for small brushes: at size 4 the lower limit is 0.5, and the result is
// still 1. Sizes are at least 1, so this stays within the size.
float Spacing(float spacing, float size) { return std::max(std::clamp(spacing, size * 0.125f, size), 1.f); }

Vector2 SizeOf(const ZunaMakeupMask& mask) {
  return {static_cast<float>(mask.Width()), static_cast<float>(mask.Height())};
}

}  // namespace

ZunaMakeupBrush::ZunaMakeupBrush(const Ref<Texture>& mask) : ZunaMakeupMask(mask) {
  Begin(SizeOf(*this), Grey, SizeOf(*this) * 0.5f);
}

ZunaMakeupBrush::ZunaMakeupBrush(const Ref<Texture>& mask, Vector2 size, Color32 mixColor)
    : ZunaMakeupBrush(mask, size, mixColor, size * 0.5f) {}

ZunaMakeupBrush::ZunaMakeupBrush(const Ref<Texture>& mask, Vector2 size, Color32 mixColor, Vector2 maxSpacing)
    : ZunaMakeupMask(mask) {
  Begin(size, mixColor, maxSpacing);
}

ZunaMakeupBrush::ZunaMakeupBrush(std::vector<std::uint8_t> alphas, int width)
    : ZunaMakeupMask(std::move(alphas), width) {
  Begin(SizeOf(*this), Grey, SizeOf(*this) * 0.5f);
}

ZunaMakeupBrush::ZunaMakeupBrush(std::vector<std::uint8_t> alphas, int width, Vector2 size, Color32 mixColor)
    : ZunaMakeupBrush(std::move(alphas), width, size, mixColor, size * 0.5f) {}

ZunaMakeupBrush::ZunaMakeupBrush(std::vector<std::uint8_t> alphas, int width, Vector2 size, Color32 mixColor,
                                 Vector2 maxSpacing)
    : ZunaMakeupMask(std::move(alphas), width) {
  Begin(size, mixColor, maxSpacing);
}

void ZunaMakeupBrush::Begin(Vector2 size, Color32 mixColor, Vector2 maxSpacing) {
  // Stored unchecked for the moment, because SetSize reads it and fits it to the new size.
  mMaxSpacing = maxSpacing;
  SetSize(size);
  MixColor = mixColor;
}

void ZunaMakeupBrush::SetSize(Vector2 size) {
  mSize = {std::max(size.x, 1.f), std::max(size.y, 1.f)};
  mExtents = mSize * 0.5f;
  // The fitted spacing replaces the old one, so shrinking is not undone by growing: 32 at size 64
  // becomes 8 at size 8, and stays 8 back at size 64.
  SetPointMaxSpacing(mMaxSpacing);
}

void ZunaMakeupBrush::SetPointMaxSpacing(Vector2 spacing) {
  mMaxSpacing = {Spacing(spacing.x, mSize.x), Spacing(spacing.y, mSize.y)};
}

}  // namespace Brisel
