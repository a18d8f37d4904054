#include "engine/render/RenderTexture.h"

#include <epoxy/gl.h>

#include <algorithm>

#include "engine/render/GlDevice.h"

namespace Engine {

RenderTexture::RenderTexture(int width, int height, int samples) : Texture(width, height), samples_(samples) {
  kept_ = false;
}

Ref<RenderTexture> RenderTexture::Create(int width, int height, int samples) {
  return Make<RenderTexture>(std::max(width, 1), std::max(height, 1), samples);
}

RenderTexture::~RenderTexture() {
  if (!frame_) return;
  for (const unsigned frame : {frame_, sampledFrame_}) glDeleteFramebuffers(1, &frame);
  for (const unsigned buffer : {depth_, sampledColor_}) glDeleteRenderbuffers(1, &buffer);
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
