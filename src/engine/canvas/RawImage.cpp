#include "engine/canvas/RawImage.h"

#include "engine/render/Material.h"
#include "engine/render/Texture.h"

namespace Engine {

void RawImage::SetTexture(const Ref<Texture>& texture) { texture_ = texture; }

void RawImage::SetNativeSize() {
  if (texture_) Rectangle().SetSize(texture_->Size() * part_.Size());
}

void RawImage::Fields(Archive& fields) {
  fields("texture", texture_)("part", part_);
  Graphic::Fields(fields);
}

bool RawImage::IsOpaque() const { return !GetMaterial() && (!texture_ || texture_->IsOpaque()); }

void RawImage::Build(Shape& shape) { shape.AddQuad(Rectangle().GetRect(), part_); }

}  // namespace Engine
