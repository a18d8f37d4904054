#include "engine/render/PictureFile.h"

#define STB_IMAGE_IMPLEMENTATION
#define STBI_ONLY_PNG
#define STBI_ONLY_JPEG
#define STBI_MAX_DIMENSIONS 8192  // larger ones are no textures on many devices, and a small file can ask for them
// A damaged JPEG may use tables that it never brought. They are empty then, not what the memory held before.
#define STBI_MALLOC(size) calloc(1, size)
#define STBI_REALLOC(block, size) realloc(block, size)
#define STBI_FREE(block) free(block)
#define STB_IMAGE_WRITE_IMPLEMENTATION
#include <stb/stb_image.h>
#include <stb/stb_image_write.h>

#include <algorithm>
#include <cstring>

#include "engine/device/Workers.h"

namespace Engine {
namespace {

const stbi_uc* Bytes(const std::string& text) { return reinterpret_cast<const stbi_uc*>(text.data()); }

// The library makes room for 256 codes in each table of a JPEG, but writes as many as the file says, and mistakes the
// last one for none. Real tables have fewer than 200.
bool HasSoundCodes(std::string_view bytes) {
  if (!bytes.starts_with('\xFF')) return true;  // a PNG
  const auto byte = [&](std::size_t at) { return at < bytes.size() ? static_cast<unsigned char>(bytes[at]) : 0; };
  for (std::size_t at = 0; at < bytes.size(); at = bytes.find('\xFF', at)) {
    at = std::min(bytes.find_first_not_of('\xFF', at), bytes.size());
    const int marker = byte(at++);
    if (marker < 0xC0 || (marker >= 0xD0 && marker <= 0xD9)) continue;  // has no length: it stands within the picture
    const std::size_t end = at + static_cast<std::size_t>(byte(at) << 8 | byte(at + 1));
    if (marker != 0xC4) {
      at = std::max(end, at + 2);
      continue;
    }
    for (at += 2; at < end;) {
      int codes = 0;
      for (std::size_t length = 1; length <= 16; ++length) codes += byte(at + length);
      if (codes > 255) return false;
      at += 17 + static_cast<std::size_t>(codes);
    }
  }
  return true;
}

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
  if (!HasSoundCodes(bytes)) return nullptr;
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
