#pragma once

#include <cstdint>
#include <vector>

#include "engine/render/Texture.h"

namespace Brisel {

// How much goes through at each place of a picture. As a paint mask it lies over the whole canvas and lets paint
// through or not; none allows it everywhere.
class ZunaMakeupMask : public Engine::Shared {
 public:
  explicit ZunaMakeupMask(const Engine::Ref<Engine::Texture>& mask) { SetMask(mask); }
  ZunaMakeupMask(std::vector<std::uint8_t> alphas, int width);

  void SetMask(const Engine::Ref<Engine::Texture>& mask);

  int Width() const { return mMaskWidth; }
  int Height() const { return mMaskHeight; }
  const std::vector<std::uint8_t>& Alphas() const { return mMaskAlphas; }

 private:
  int mMaskWidth = 0;
  int mMaskHeight = 0;
  std::vector<std::uint8_t> mMaskAlphas;
};

}  // namespace Brisel
