#pragma once

#include "characters/paint/ZunaMakeupMask.h"

namespace Brisel {

// The shape that a tool leaves, how large it is on the canvas, and how close its marks lie along the finger's path.
class ZunaMakeupBrush : public ZunaMakeupMask {
 public:
  static constexpr Engine::Color32 Grey{128, 128, 128, 255};  // leaves the pattern as it is

  explicit ZunaMakeupBrush(const Engine::Ref<Engine::Texture>& mask);  // as large as its picture
  ZunaMakeupBrush(const Engine::Ref<Engine::Texture>& mask, Engine::Vector2 size, Engine::Color32 mixColor);
  ZunaMakeupBrush(const Engine::Ref<Engine::Texture>& mask, Engine::Vector2 size, Engine::Color32 mixColor,
                  Engine::Vector2 maxSpacing);
  ZunaMakeupBrush(std::vector<std::uint8_t> alphas, int width);
  ZunaMakeupBrush(std::vector<std::uint8_t> alphas, int width, Engine::Vector2 size, Engine::Color32 mixColor);
  ZunaMakeupBrush(std::vector<std::uint8_t> alphas, int width, Engine::Vector2 size, Engine::Color32 mixColor,
                  Engine::Vector2 maxSpacing);

  Engine::Color32 MixColor = Grey;  // tints the pattern

  // In texels of the canvas, at least one.
  Engine::Vector2 Size() const { return mSize; }
  void SetSize(Engine::Vector2 size);
  void SetSize(float size) { SetSize({size, size}); }
  Engine::Vector2 Extents() const { return mExtents; }  // half of it

  // Between an eighth of the size and the whole of it.
  Engine::Vector2 PointMaxSpacing() const { return mMaxSpacing; }
  void SetPointMaxSpacing(Engine::Vector2 spacing);

 private:
  void Begin(Engine::Vector2 size, Engine::Color32 mixColor, Engine::Vector2 maxSpacing);

  Engine::Vector2 mSize{1, 1};
  Engine::Vector2 mExtents{0.5f, 0.5f};
  Engine::Vector2 mMaxSpacing{1, 1};
};

}  // namespace Brisel
