#pragma once

// A texture on the interface, or a part of one: photos, what a camera has drawn, what is being painted.

#include "engine/canvas/Graphic.h"

namespace Engine {

class RawImage : public Graphic {
 public:
  void SetTexture(const Ref<Texture>& texture);
  void SetNativeSize();

  void Fields(Archive& fields) override;
  Ref<Texture> GetTexture() const override { return texture_; }
  bool IsOpaque() const override;

 protected:
  void Build(Shape& shape) override;

 private:
  Ref<Texture> texture_;
  Rect part_ = {0, 0, 1, 1};  // parts of one, from the lower left
};

}  // namespace Engine
