#pragma once

// A texture, or a rectangle of one, that an interface element shows. Its pixels are canvas units.

#include "engine/render/Texture.h"

namespace Engine {

// The parts that keep their size when the sprite is stretched; see slices.txt beside the sprites.
struct SpriteBorder {
  float left = 0, bottom = 0, right = 0, top = 0;
  bool operator==(const SpriteBorder&) const = default;
};

class Sprite final : public Asset {
 public:
  static Ref<Sprite> Create(const Ref<Texture>& texture);
  static Ref<Sprite> Create(const Ref<Texture>& texture, const Rect& pixels, SpriteBorder border = {});

  const Ref<Texture>& GetTexture() const { return texture_; }
  const Rect& Pixels() const { return pixels_; }
  const SpriteBorder& GetBorder() const { return border_; }
  bool IsSliced() const { return border_ != SpriteBorder(); }
  Vector2 NativeSize() const { return pixels_.Size(); }
  Rect Texels() const;  // 0 to 1 over the texture

 private:
  Ref<Texture> texture_;
  Rect pixels_;
  SpriteBorder border_;
};

}  // namespace Engine
