#pragma once

// A texture that cameras draw into: captures, the salon's mirror, transitions.

#include "engine/render/Texture.h"

namespace Engine {

class Material;

class RenderTexture final : public Texture {
 public:
  // With several samples for each pixel its edges are smooth. Such a one is for reading only, not for materials.
  static Ref<RenderTexture> Create(int width, int height, int samples = 1);
  ~RenderTexture() override;

  // A part of the picture as a texture of its own; what lies outside is left out.
  Ref<Texture> Read(const Rect& pixels) const;
  Ref<Texture> Read() const { return Read({0, 0, static_cast<float>(width_), static_cast<float>(height_)}); }

  RenderTexture(int width, int height, int samples);

 private:
  friend class GlDevice;
  std::vector<Color32> ReadBack() const override;

  const int samples_;
  unsigned frame_ = 0;
  unsigned depth_ = 0;

  // Where it is drawn when it has several samples. Reading lays them together.
  unsigned sampledFrame_ = 0;
  unsigned sampledColor_ = 0;
};

// Lays a picture over a whole target through a material, which gets it as "_MainTex". No target is the screen.
void Blit(const Ref<Texture>& source, const Ref<RenderTexture>& target, const Ref<Material>& material = nullptr);

}  // namespace Engine
