#include "engine/render/GlDevice.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <bit>
#include <utility>

#include "engine/device/Window.h"
#include "engine/render/PictureFile.h"

namespace Engine {
namespace {

// What is painted anew is rounded to the pixels of the smaller copies.
constexpr int Rounded = 1 << SmallerCopies;

bool frameIsWanted = false;
int lowest = 0;  // the first row of the picture that is drawn

// A rectangle of pixels on its way up.
struct Pixels {
  int width, height;
  std::vector<Color32> colors;
};

Pixels Multiplied(const Color32* pixels, int stride, int width, int height) {
  Pixels result = {width, height, {}};
  result.colors.reserve(static_cast<std::size_t>(width * height));
  const auto part = [](int color, int alpha) { return static_cast<std::uint8_t>((color * alpha + 127) / 255); };
  for (int y = 0; y < height; ++y)
    for (const Color32* p = pixels + y * stride; p < pixels + y * stride + width; ++p)
      result.colors.push_back(p->a == 255 ? *p : Color32{part(p->r, p->a), part(p->g, p->a), part(p->b, p->a), p->a});
  return result;
}

Pixels Halved(const Pixels& from) {
  Pixels half = {std::max(from.width / 2, 1), std::max(from.height / 2, 1), {}};
  half.colors.reserve(static_cast<std::size_t>(half.width * half.height));
  const int right = from.width > 1 ? 1 : 0, above = from.height > 1 ? from.width : 0;
  for (int y = 0; y < half.height; ++y) {
    const Color32* a = &from.colors[static_cast<std::size_t>(y * 2 * from.width)];
    for (int x = 0; x < half.width; ++x, a += 2) {
      const Color32 &b = a[right], &c = a[above], &d = a[above + right];
      const auto middle = [](int sum) { return static_cast<std::uint8_t>((sum + 2) / 4); };
      half.colors.push_back({middle(a->r + b.r + c.r + d.r), middle(a->g + b.g + c.g + d.g),
                             middle(a->b + b.b + c.b + d.b), middle(a->a + b.a + c.a + d.a)});
    }
  }
  return half;
}

int MostSamples() {
  int most = 0;
  glGetIntegerv(GL_MAX_SAMPLES, &most);
  return most;
}

// Their memory, too, which `= {}` would keep.
void Drop(std::vector<Color32>& pixels) { std::vector<Color32>().swap(pixels); }

}  // namespace

void GlDevice::Announce(Texture& texture) {
  if (!texture.gl_) texture.BeginUnpacking();
}

void GlDevice::Create(Texture& texture, bool smaller) {
  glGenTextures(1, &texture.gl_);
  glBindTexture(GL_TEXTURE_2D, texture.gl_);
  const int edge = texture.repeating_ ? GL_REPEAT : GL_CLAMP_TO_EDGE;
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, edge);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, edge);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, smaller ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  texture.hasSmaller_ = smaller;
  glTexStorage2D(GL_TEXTURE_2D, LevelsOf(texture), GL_RGBA8, texture.width_, texture.height_);
  if (texture.file_) texture.Unpack();
  if (texture.pixels_.empty()) return;  // will be drawn into
  if (texture.file_ && !texture.opaque_)
    texture.opaque_ = std::ranges::all_of(texture.pixels_, [](const Color32& pixel) { return pixel.a == 255; });
  UploadToBound(texture, 0, 0, texture.width_, texture.height_);
  if (!texture.kept_) Drop(texture.pixels_);
}

int GlDevice::LevelsOf(const Texture& texture) {
  const auto largest = static_cast<unsigned>(std::max(texture.width_, texture.height_));
  return texture.hasSmaller_ ? std::min<int>(SmallerCopies + 1, std::bit_width(largest)) : 1;
}

void GlDevice::Bind(int unit, Texture& texture, bool smaller) {
  glActiveTexture(GL_TEXTURE0 + static_cast<unsigned>(unit));
  const bool drawnInto = dynamic_cast<RenderTexture*>(&texture) != nullptr;
  if (smaller && !texture.hasSmaller_ && !drawnInto) Forget(std::exchange(texture.gl_, 0));
  if (!texture.gl_)
    Create(texture, smaller && !drawnInto);
  else
    glBindTexture(GL_TEXTURE_2D, texture.gl_);
}

void GlDevice::Upload(Texture& texture, int x, int y, int width, int height) {
  if (!texture.gl_) return;  // goes up whole when it is first drawn
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, texture.gl_);
  UploadToBound(texture, x, y, width, height);
}

void GlDevice::UploadToBound(const Texture& texture, int x, int y, int width, int height) {
  const int left = x / Rounded * Rounded, bottom = y / Rounded * Rounded;
  const int right = std::min((x + width + Rounded - 1) / Rounded * Rounded, texture.width_);
  const int top = std::min((y + height + Rounded - 1) / Rounded * Rounded, texture.height_);
  const Color32* first = &texture.pixels_[static_cast<std::size_t>(bottom * texture.width_ + left)];
  Pixels pixels = Multiplied(first, texture.width_, right - left, top - bottom);
  for (int level = 0; level < LevelsOf(texture); ++level) {
    if (level > 0) pixels = Halved(pixels);
    glTexSubImage2D(GL_TEXTURE_2D, level, left >> level, bottom >> level, pixels.width, pixels.height, GL_RGBA,
                    GL_UNSIGNED_BYTE, pixels.colors.data());
  }
}

void GlDevice::Forget(unsigned texture) {
  if (texture) glDeleteTextures(1, &texture);
}

void GlDevice::WantFrame() { frameIsWanted = true; }

void GlDevice::DrawOnto(RenderTexture* target, const Rect& pixels) {
  BindFrame(target);
  lowest = target ? 0 : Window::Bottom();
  glViewport(static_cast<int>(pixels.x), static_cast<int>(pixels.y) + lowest, static_cast<int>(pixels.width),
             static_cast<int>(pixels.height));
}

void GlDevice::CutOff(const Rect& pixels) {
  glEnable(GL_SCISSOR_TEST);
  glScissor(static_cast<int>(pixels.x), static_cast<int>(pixels.y) + lowest, static_cast<int>(pixels.width),
            static_cast<int>(pixels.height));
}

void GlDevice::BindFrame(RenderTexture* target) {
  if (!target) {
    if (frameIsWanted) Window::Show();
    glBindFramebuffer(GL_FRAMEBUFFER, Window::FrameBuffer());
    if (!std::exchange(frameIsWanted, false)) return;
    glDisable(GL_SCISSOR_TEST);
    glClearColor(0, 0, 0, 1);
    return glClear(GL_COLOR_BUFFER_BIT);
  }
  Drop(target->pixels_);  // a copy in memory is old now
  if (target->frame_)
    return glBindFramebuffer(GL_FRAMEBUFFER, target->sampledFrame_ ? target->sampledFrame_ : target->frame_);
  Bind(0, *target, false);
  glGenFramebuffers(1, &target->frame_);
  glGenRenderbuffers(1, &target->depth_);
  glBindFramebuffer(GL_FRAMEBUFFER, target->frame_);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, target->gl_, 0);
  const int samples = target->samples_ > 1 ? std::min(target->samples_, MostSamples()) : 0;
  if (samples > 0) {
    glGenFramebuffers(1, &target->sampledFrame_);
    glGenRenderbuffers(1, &target->sampledColor_);
    glBindFramebuffer(GL_FRAMEBUFFER, target->sampledFrame_);
    glBindRenderbuffer(GL_RENDERBUFFER, target->sampledColor_);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_RGBA8, target->width_, target->height_);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, target->sampledColor_);
  }
  glBindRenderbuffer(GL_RENDERBUFFER, target->depth_);
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_DEPTH_COMPONENT24, target->width_, target->height_);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, target->depth_);
  glDisable(GL_SCISSOR_TEST);
  glClearColor(0, 0, 0, 0);
  glClear(GL_COLOR_BUFFER_BIT);
}

void GlDevice::BindForReading(RenderTexture& target) {
  BindFrame(&target);
  if (!target.sampledFrame_) return;
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, target.frame_);
  glDisable(GL_SCISSOR_TEST);
  glBlitFramebuffer(0, 0, target.width_, target.height_, 0, 0, target.width_, target.height_, GL_COLOR_BUFFER_BIT,
                    GL_NEAREST);
  glBindFramebuffer(GL_FRAMEBUFFER, target.frame_);
}

std::vector<Color32> GlDevice::Read(RenderTexture* target, int x, int y, int width, int height) {
  std::vector<Color32> pixels(static_cast<std::size_t>(width * height));
  if (target)
    BindForReading(*target);
  else
    glBindFramebuffer(GL_FRAMEBUFFER, Window::FrameBuffer());
  glReadPixels(x, target ? y : y + Window::Bottom(), width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
  if (!target) return pixels;  // nothing lies behind the screen: what is half see-through there is dark
  for (Color32& pixel : pixels) {
    if (pixel.a == 255 || pixel.a == 0) continue;
    const auto whole = [&](int part) { return static_cast<std::uint8_t>(std::min(255, part * 255 / pixel.a)); };
    pixel = {whole(pixel.r), whole(pixel.g), whole(pixel.b), pixel.a};
  }
  return pixels;
}

}  // namespace Engine
