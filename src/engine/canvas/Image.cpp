#include "engine/canvas/Image.h"

#include <algorithm>
#include <cmath>

#include "engine/render/Material.h"
#include "engine/render/Sprite.h"

namespace Engine {
namespace {

// The largest rectangle of that shape in the middle of another.
Rect Inside(const Rect& frame, Vector2 shape) {
  if (shape.x <= 0 || shape.y <= 0) return frame;
  const Vector2 size = shape * std::min(frame.width / shape.x, frame.height / shape.y);
  return {frame.Center().x - size.x / 2, frame.Center().y - size.y / 2, size.x, size.y};
}

Rect Part(const Rect& whole, Vector2 from, Vector2 to) {
  return {whole.x + whole.width * from.x, whole.y + whole.height * from.y, whole.width * (to.x - from.x),
          whole.height * (to.y - from.y)};
}

}  // namespace

void Image::SetSprite(const Ref<Sprite>& sprite) {
  if (sprite_ == sprite) return;
  sprite_ = sprite;
  Redraw();
}

void Image::SetNativeSize() {
  if (sprite_) Rectangle().SetSize(sprite_->NativeSize());
}

void Image::SetFillFrom(FillFrom from) {
  from_ = from;
  Redraw();
}
void Image::SetFillAmount(float part) {
  part = std::clamp(part, 0.f, 1.f);
  if (part == fill_) return;
  fill_ = part;
  Redraw();
}

void Image::Fields(Archive& fields) {
  fields("sprite", sprite_)("type", type_)("from", from_)("fill", fill_)("keepAspect", keepAspect_);
  Graphic::Fields(fields);
}

Ref<Texture> Image::GetTexture() const { return sprite_ ? sprite_->GetTexture() : nullptr; }

bool Image::IsOpaque() const {
  return !GetMaterial() && !keepAspect_ && (type_ != ImageType::Filled || fill_ == 1) &&
         (!sprite_ || sprite_->GetTexture()->IsOpaque());
}

void Image::Build(Shape& shape) {
  Rect place = Rectangle().GetRect();
  const Rect texels = sprite_ ? sprite_->Texels() : Rect{0, 0, 1, 1};
  if (sprite_ && keepAspect_) place = Inside(place, sprite_->NativeSize());
  if (type_ == ImageType::Filled)
    BuildFilled(shape, place, texels);
  else if (type_ == ImageType::Sliced && sprite_ && sprite_->IsSliced())
    BuildSliced(shape, place);
  else
    shape.AddQuad(place, texels);
}

// The corners keep their size, and shrink together when the rectangle has no room for them.
void Image::BuildSliced(Shape& shape, const Rect& place) const {
  const SpriteBorder& border = sprite_->GetBorder();
  const Rect texels = sprite_->Texels();
  const Vector2 size = sprite_->NativeSize();
  const float acrossFit = std::min(1.f, place.width / std::max(border.left + border.right, 1.f));
  const float upFit = std::min(1.f, place.height / std::max(border.bottom + border.top, 1.f));
  const float x[] = {place.x, place.x + border.left * acrossFit, place.Max().x - border.right * acrossFit,
                     place.Max().x};
  const float y[] = {place.y, place.y + border.bottom * upFit, place.Max().y - border.top * upFit, place.Max().y};
  const float u[] = {0, border.left / size.x, 1 - border.right / size.x, 1};
  const float v[] = {0, border.bottom / size.y, 1 - border.top / size.y, 1};
  for (int row = 0; row < 3; ++row)
    for (int column = 0; column < 3; ++column) {
      const Rect part = {x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]};
      if (part.width > 0 && part.height > 0)
        shape.AddQuad(part, Part(texels, {u[column], v[row]}, {u[column + 1], v[row + 1]}));
    }
}

void Image::BuildFilled(Shape& shape, const Rect& place, const Rect& texels) const {
  if (fill_ <= 0) return;
  if (from_ == FillFrom::Clock || from_ == FillFrom::CounterClock) return BuildRadial(shape, place, texels);
  Vector2 from = {0, 0}, to = {1, 1};
  switch (from_) {
    case FillFrom::Left:
      to.x = fill_;
      break;
    case FillFrom::Right:
      from.x = 1 - fill_;
      break;
    case FillFrom::Bottom:
      to.y = fill_;
      break;
    default:
      from.y = 1 - fill_;
  }
  shape.AddQuad(Part(place, from, to), Part(texels, from, to));
}

// A fan about the middle, whose rim runs along the rectangle's edge.
void Image::BuildRadial(Shape& shape, const Rect& place, const Rect& texels) const {
  const auto add = [&](Vector2 part) {
    shape.vertices.push_back({{place.x + place.width * part.x, place.y + place.height * part.y},
                              {texels.x + texels.width * part.x, texels.y + texels.height * part.y}});
  };
  const auto rim = [&](float turn) {  // 0 at the top, then clockwise up to 1
    const float angle = turn * 2 * Pi;
    const Vector2 way = {std::sin(angle), std::cos(angle)};
    const float reach = 0.5f / std::max(std::abs(way.x), std::abs(way.y));
    return Vector2{from_ == FillFrom::Clock ? 0.5f + way.x * reach : 0.5f - way.x * reach, 0.5f + way.y * reach};
  };
  add({0.5f, 0.5f});
  add(rim(0));
  for (const float corner : {0.125f, 0.375f, 0.625f, 0.875f})
    if (corner < fill_) add(rim(corner));
  add(rim(fill_));
  for (std::uint32_t i = 2; i < shape.vertices.size(); ++i) shape.indices.insert(shape.indices.end(), {0, i - 1, i});
}

}  // namespace Engine
