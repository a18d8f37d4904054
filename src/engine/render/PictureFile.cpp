#include "engine/render/PictureFile.h"

#define STB_IMAGE_IMPLEMENTATION
#define STBI_ONLY_PNG
#define STBI_ONLY_JPEG
#define STBI_MAX_DIMENSIONS 8192  // larger ones are no textures on many devices, and a small file can ask for them
#define STB_IMAGE_WRITE_IMPLEMENTATION
#include <stb/stb_image.h>
#include <stb/stb_image_write.h>

#include <algorithm>
#include <cstring>

#include "engine/device/Workers.h"

namespace Engine {
namespace {

const stbi_uc* Bytes(const std::string& text) { return reinterpret_cast<const stbi_uc*>(text.data()); }

// A damaged file ends in clear pixels, not in the player's way.
std::vector<Color32> UnpackBytes(const std::string& bytes, int width, int height) {
  std::vector<Color32> pixels(static_cast<std::size_t>(width) * static_cast<std::size_t>(height));
  int foundWidth = 0, foundHeight = 0, channels = 0;
  stbi_uc* rows =
      stbi_load_from_memory(Bytes(bytes), static_cast<int>(bytes.size()), &foundWidth, &foundHeight, &channels, 4);
  if (rows && foundWidth == width && foundHeight == height) {
    const std::size_t row = static_cast<std::size_t>(width) * 4;
    for (int y = 0; y < height; ++y)
      std::memcpy(&pixels[static_cast<std::size_t>((height - 1 - y) * width)], rows + static_cast<std::size_t>(y) * row,
                  row);
  }
  stbi_image_free(rows);
  return pixels;
}

}  // namespace

std::shared_ptr<PictureFile> PictureFile::Open(std::string bytes) {
  auto file = std::make_shared<PictureFile>();
  int channels = 0;
  if (!stbi_info_from_memory(Bytes(bytes), static_cast<int>(bytes.size()), &file->width, &file->height, &channels))
    return nullptr;
  file->opaque = channels == 1 || channels == 3;
  file->bytes_ = std::make_shared<const std::string>(std::move(bytes));
  return file;
}

void PictureFile::BeginUnpacking() {
  if (coming_.valid()) return;
  coming_ = Aside([bytes = bytes_, w = width, h = height] { return UnpackBytes(*bytes, w, h); });
}

std::vector<Color32> PictureFile::Unpack() {
  return coming_.valid() ? coming_.get() : UnpackBytes(*bytes_, width, height);
}

std::string PackPng(int width, int height, const std::vector<Color32>& pixels) {
  const bool opaque = std::ranges::all_of(pixels, [](Color32 pixel) { return pixel.a == 255; });
  const int channels = opaque ? 3 : 4;
  std::vector<stbi_uc> bytes;  // from the top row on
  bytes.reserve(pixels.size() * static_cast<std::size_t>(channels));
  for (int y = height - 1; y >= 0; --y) {
    for (int x = 0; x < width; ++x) {
      const Color32& pixel = pixels[static_cast<std::size_t>(y * width + x)];
      const stbi_uc colors[] = {pixel.r, pixel.g, pixel.b, pixel.a};
      bytes.insert(bytes.end(), colors, colors + channels);
    }
  }
  std::string png;
  const auto write = [](void* into, void* data, int size) {
    static_cast<std::string*>(into)->append(static_cast<const char*>(data), static_cast<std::size_t>(size));
  };
  stbi_write_png_to_func(write, &png, width, height, channels, bytes.data(), width * channels);
  return png;
}

}  // namespace Engine
