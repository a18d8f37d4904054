#include "engine/render/Sprite.h"

namespace Engine {

Ref<Sprite> Sprite::Create(const Ref<Texture>& texture) {
  const Vector2 size = texture->Size();
  return Create(texture, {0, 0, size.x, size.y});
}

Ref<Sprite> Sprite::Create(const Ref<Texture>& texture, const Rect& pixels, SpriteBorder border) {
  const Ref<Sprite> sprite = Make<Sprite>();
  sprite->texture_ = texture;
  sprite->pixels_ = pixels;
  sprite->border_ = border;
  sprite->SetName(texture->Name());
  return sprite;
}

Rect Sprite::Texels() const {
  const Vector2 size = texture_->Size();
  return {pixels_.x / size.x, pixels_.y / size.y, pixels_.width / size.x, pixels_.height / size.y};
}

}  // namespace Engine
