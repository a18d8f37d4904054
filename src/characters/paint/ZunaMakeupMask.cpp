/*
 * Holds one alpha per texel, row after row, taken from a list or from a texture.
 */
#include "characters/paint/ZunaMakeupMask.h"

namespace Brisel {

ZunaMakeupMask::ZunaMakeupMask(std::vector<std::uint8_t> alphas, int width)
    : mMaskWidth(width), mMaskAlphas(std::move(alphas)) {
  // An incomplete last row is not counted: 10 alphas at width 4 make 2 rows.
  mMaskHeight = width > 0 ? static_cast<int>(mMaskAlphas.size()) / width : 0;
}

void ZunaMakeupMask::SetMask(const Engine::Ref<Engine::Texture>& mask) {
  mMaskWidth = mask ? mask->Width() : 1;
  mMaskHeight = mask ? mask->Height() : 1;
  mMaskAlphas.assign(1, 255);
  if (!mask) return;
  mMaskAlphas.clear();
  for (const Engine::Color32& pixel : mask->Pixels()) mMaskAlphas.push_back(pixel.a);
}

}  // namespace Brisel
