/*
 * Copies a texture's size and pixels into the pattern, so painting reads plain arrays; the
 * engine's white texture steps in for null.
 */
#include "characters/paint/ZunaMakeupPattern.h"

namespace Brisel {

void ZunaMakeupPattern::SetPatternMask(const Engine::Ref<Engine::Texture>& texture) {
  const Engine::Ref<Engine::Texture> pattern = texture ? texture : Engine::Texture::White();
  const auto pixels = pattern->Pixels();
  mMaskWidth = pattern->Width();
  mMaskHeight = pattern->Height();
  mMaskPixels.assign(pixels.begin(), pixels.end());
}

}  // namespace Brisel
