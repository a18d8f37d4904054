#include "engine/render/Texture.h"

#include <algorithm>
#include <stdexcept>

#include "engine/render/GlDevice.h"
#include "engine/render/PictureFile.h"

namespace Engine {
namespace {

std::size_t Count(int width, int height) { return static_cast<std::size_t>(width) * static_cast<std::size_t>(height); }

}  // namespace

Ref<Texture> Texture::FromPicture(std::string bytes) {
  auto file = PictureFile::Open(std::move(bytes));
  if (!file) return nullptr;
  const Ref<Texture> texture = Make<Texture>(file->width, file->height);
  texture->opaque_ = file->opaque;
  texture->kept_ = false;
  texture->file_ = std::move(file);
  return texture;
}

Ref<Texture> Texture::Create(int width, int height, const Color& color) {
  if (width <= 0 || height <= 0) throw std::invalid_argument("a texture needs a size");
  const Ref<Texture> texture = Make<Texture>(width, height);
  texture->pixels_.assign(Count(width, height), Color32::From(color));
  texture->opaque_ = color.a >= 1;
  return texture;
}

const Ref<Texture>& Texture::White() {
  static const Ref<Texture>& white = *new Ref<Texture>(Create(1, 1, {1, 1, 1, 1}));  // outlives OpenGL
  return white;
}

Texture::~Texture() { GlDevice::Forget(gl_); }

void Texture::Unpack() const {
  if (pixels_.empty()) pixels_ = file_ ? file_->Unpack() : ReadBack();
}

void Texture::BeginUnpacking() const {
  if (pixels_.empty() && file_) file_->BeginUnpacking();
}

std::span<const Color32> Texture::Pixels() const {
  Unpack();
  kept_ = true;
  return pixels_;
}

std::span<Color32> Texture::EditPixels() {
  Pixels();
  return pixels_;
}

Color32 Texture::GetPixel(int x, int y) const {
  const auto pixels = Pixels();
  return pixels[Count(width_, std::clamp(y, 0, height_ - 1)) + static_cast<std::size_t>(std::clamp(x, 0, width_ - 1))];
}

Color Texture::GetColor(Vector2 texel) const {
  const float x = texel.x * static_cast<float>(width_) - 0.5f, y = texel.y * static_cast<float>(height_) - 0.5f;
  const int left = static_cast<int>(std::floor(x)), bottom = static_cast<int>(std::floor(y));
  const float across = x - static_cast<float>(left), up = y - static_cast<float>(bottom);
  const auto at = [&](int dx, int dy) { return GetPixel(left + dx, bottom + dy).ToColor(); };
  return Lerp(Lerp(at(0, 0), at(1, 0), across), Lerp(at(0, 1), at(1, 1), across), up);
}

void Texture::SetPixels(std::span<const Color32> pixels) { SetPixels(0, 0, width_, height_, pixels); }

void Texture::SetPixels(int x, int y, int width, int height, std::span<const Color32> pixels) {
  if (x < 0 || y < 0 || width < 0 || height < 0 || x + width > width_ || y + height > height_ ||
      pixels.size() < Count(width, height))
    throw std::invalid_argument("pixels outside the texture");
  const auto all = EditPixels();
  for (int row = 0; row < height; ++row)
    std::copy_n(&pixels[Count(width, row)], width, &all[Count(width_, y + row) + static_cast<std::size_t>(x)]);
  Touch(x, y, width, height);
}

void Texture::SetPixel(int x, int y, Color32 color) {
  if (x < 0 || y < 0 || x >= width_ || y >= height_) return;
  EditPixels()[Count(width_, y) + static_cast<std::size_t>(x)] = color;
  Touch(x, y, 1, 1);
}

void Texture::Touch(int x, int y, int width, int height) {
  const bool first = touched_.right == touched_.left;
  touched_.left = first ? x : std::min(touched_.left, x);
  touched_.bottom = first ? y : std::min(touched_.bottom, y);
  touched_.right = first ? x + width : std::max(touched_.right, x + width);
  touched_.top = first ? y + height : std::max(touched_.top, y + height);
}

void Texture::Apply() {
  const auto touched = std::exchange(touched_, {});
  if (touched.right == touched.left) return;
  for (int y = touched.bottom; opaque_ && y < touched.top; ++y)
    for (int x = touched.left; opaque_ && x < touched.right; ++x)
      opaque_ = pixels_[Count(width_, y) + static_cast<std::size_t>(x)].a == 255;
  GlDevice::Upload(*this, touched.left, touched.bottom, touched.right - touched.left, touched.top - touched.bottom);
}

Ref<Texture> Texture::Copy() const {
  const Ref<Texture> copy = Make<Texture>(width_, height_);
  copy->pixels_ = pixels_.empty() && file_ ? file_->Unpack() : std::vector<Color32>(Pixels().begin(), Pixels().end());
  copy->opaque_ = opaque_;
  copy->repeating_ = repeating_;
  copy->SetName(Name());
  return copy;
}

std::string Texture::ToPng() const {
  Pixels();
  return PackPng(width_, height_, pixels_);
}

}  // namespace Engine
