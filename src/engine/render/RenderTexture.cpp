#include "engine/render/RenderTexture.h"

#include <epoxy/gl.h>

#include <algorithm>

#include "engine/render/GlDevice.h"

namespace Engine {

RenderTexture::RenderTexture(int width, int height) : Texture(width, height) { kept_ = false; }

Ref<RenderTexture> RenderTexture::Create(int width, int height) {
  return Make<RenderTexture>(std::max(width, 1), std::max(height, 1));
}

RenderTexture::~RenderTexture() {
  if (!frame_) return;
  glDeleteFramebuffers(1, &frame_);
  glDeleteRenderbuffers(1, &depth_);
}

std::vector<Color32> RenderTexture::ReadBack() const {
  if (!gl_) return std::vector<Color32>(static_cast<std::size_t>(width_ * height_));
  return GlDevice::Read(const_cast<RenderTexture*>(this), 0, 0, width_, height_);
}

Ref<Texture> RenderTexture::Read(const Rect& pixels) const {
  const int left = std::clamp(static_cast<int>(pixels.x), 0, width_ - 1);
  const int bottom = std::clamp(static_cast<int>(pixels.y), 0, height_ - 1);
  const int width = std::clamp(static_cast<int>(pixels.width), 1, width_ - left);
  const int height = std::clamp(static_cast<int>(pixels.height), 1, height_ - bottom);
  const Ref<Texture> texture = Texture::Create(width, height);
  texture->SetPixels(GlDevice::Read(const_cast<RenderTexture*>(this), left, bottom, width, height));
  texture->Apply();
  return texture;
}

}  // namespace Engine
