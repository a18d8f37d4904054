#include "engine/canvas/Fonts.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <unordered_map>
#include <vector>

#include "engine/device/Console.h"
#include "engine/render/Texture.h"
#include "engine/world/RunState.h"

namespace Engine::Fonts {
namespace {

struct Font {
  const char* file;
  int face;              // within a collection
  const char* language;  // that it is made for, by its column in the table of texts
  FT_Face opened = nullptr;
  bool tried = false;
};
Font fonts[] = {{"Andika-Bold.ttf", 0, ""},
                {"NotoSansCJK-Bold.ttc", 0, "language_ja"},
                {"NotoSansCJK-Bold.ttc", 1, "language_ko"},
                {"NotoSansCJK-Bold.ttc", 2, "language_zh_hans"},
                {"NotoSansCJK-Bold.ttc", 3, "language_zh_hant"},
                {"DejaVuSans-Bold.ttf", 0, ""}};  // where the others are missing

const Font* preferred = nullptr;
const ResetsWithRun resets([] { SetLanguage(""); });

std::string FindFile(const std::string& name) {
  std::vector<std::string> folders = {"/usr/share/fonts", "/usr/local/share/fonts"};
  if (const char* home = std::getenv("HOME"))
    for (const char* below : {"/.local/share/fonts", "/.fonts"}) folders.push_back(std::string(home) + below);
  std::error_code skipped;
  for (const std::string& folder : folders)
    for (std::filesystem::recursive_directory_iterator file(folder, skipped), end; file != end; file.increment(skipped))
      if (file->path().filename() == name) return file->path();
  return {};
}

FT_Face Open(Font& font) {
  static FT_Library library = [] {
    FT_Library made = nullptr;
    FT_Init_FreeType(&made);
    return made;
  }();
  if (!std::exchange(font.tried, true)) {
    const std::string file = FindFile(font.file);
    if (file.empty() || FT_New_Face(library, file.c_str(), font.face, &font.opened) != 0)
      LogWarning(std::string("the font ") + font.file + " is missing, some texts may not show");
  }
  return font.opened;
}

FT_Face FaceFor(char32_t letter) {
  const auto draws = [=](Font& font) { return Open(font) && FT_Get_Char_Index(font.opened, letter) != 0; };
  if (draws(fonts[0])) return fonts[0].opened;
  if (preferred && draws(const_cast<Font&>(*preferred))) return preferred->opened;
  for (Font& font : fonts)
    if (draws(font)) return font.opened;
  return nullptr;
}

// Fills up row by row. When it is full it grows, and when it may not grow any more it starts again.
class Atlas {
 public:
  const Glyph& Find(char32_t letter, int pixels, float rim) {
    const auto thickness = static_cast<std::uint64_t>(std::lround(rim * 4));
    const std::uint64_t key = letter | static_cast<std::uint64_t>(pixels) << 24 | thickness << 40;
    if (const auto known = glyphs_.find(key); known != glyphs_.end()) return known->second;
    const Glyph glyph = Draw(letter, pixels, static_cast<float>(thickness) / 4);
    return glyphs_[key] = glyph;
  }

  const Ref<Texture>& Upload() {
    if (std::exchange(changed_, false)) texture_->Apply();
    return texture_;
  }

  void Clear() {
    glyphs_.clear();
    texture_ = nullptr;
    x_ = y_ = row_ = 0;
    ++generation;
  }

  std::uint32_t generation = 1;

 private:
  static constexpr int Width = 1024, FirstHeight = 512, MostHeight = 4096;

  Glyph Draw(char32_t letter, int pixels, float rim) {
    Glyph glyph;
    const FT_Face face = FaceFor(letter);
    if (!face) return glyph;
    FT_Set_Pixel_Sizes(face, 0, static_cast<FT_UInt>(pixels));
    if (FT_Load_Char(face, letter, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return glyph;

    FT_Glyph drawn = nullptr;
    if (FT_Get_Glyph(face->glyph, &drawn) != 0) return glyph;
    if (rim > 0) Widen(drawn, rim, face->glyph->library);
    if (FT_Glyph_To_Bitmap(&drawn, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
      const auto* picture = reinterpret_cast<FT_BitmapGlyph>(drawn);
      const auto width = static_cast<float>(picture->bitmap.width), height = static_cast<float>(picture->bitmap.rows);
      glyph.place = {static_cast<float>(picture->left), static_cast<float>(picture->top) - height, width, height};
      if (width > 0 && height > 0) glyph.texels = Keep(picture->bitmap);
    }
    FT_Done_Glyph(drawn);
    return glyph;
  }

  static void Widen(FT_Glyph& glyph, float rim, FT_Library library) {
    FT_Stroker stroker = nullptr;
    if (FT_Stroker_New(library, &stroker) != 0) return;
    FT_Stroker_Set(stroker, static_cast<FT_Fixed>(rim * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
    FT_Stroker_Done(stroker);
  }

  Rect Keep(const FT_Bitmap& bitmap) {
    const int width = static_cast<int>(bitmap.width), height = static_cast<int>(bitmap.rows);
    MakeRoom(width + 1, height + 1);
    std::vector<Color32> pixels(static_cast<std::size_t>(width * height));
    for (int y = 0; y < height; ++y)
      for (int x = 0; x < width; ++x)
        pixels[static_cast<std::size_t>((height - 1 - y) * width + x)] = {255, 255, 255,
                                                                          bitmap.buffer[y * bitmap.pitch + x]};
    texture_->SetPixels(x_, y_, width, height, pixels);
    changed_ = true;
    const Vector2 size = texture_->Size();
    const Rect texels = {static_cast<float>(x_) / size.x, static_cast<float>(y_) / size.y,
                         static_cast<float>(width) / size.x, static_cast<float>(height) / size.y};
    x_ += width + 1;
    row_ = std::max(row_, height + 1);
    return texels;
  }

  void MakeRoom(int width, int height) {
    if (!texture_) Begin(FirstHeight);
    if (x_ + width > Width) {
      y_ += std::exchange(row_, 0);
      x_ = 0;
    }
    while (y_ + height > texture_->Height()) {
      if (texture_->Height() == MostHeight) {
        Clear();
        Begin(MostHeight);
        return;
      }
      const Ref<Texture> old = texture_;
      Begin(old->Height() * 2);
      texture_->SetPixels(0, 0, Width, old->Height(), old->Pixels());
      ++generation;
      for (auto& [key, glyph] : glyphs_) glyph.texels.y /= 2, glyph.texels.height /= 2;
    }
  }

  void Begin(int height) { texture_ = Texture::Create(Width, height, {1, 1, 1, 0}); }

  std::unordered_map<std::uint64_t, Glyph> glyphs_;  // by letter, height and rim
  Ref<Texture> texture_;
  int x_ = 0, y_ = 0, row_ = 0;
  bool changed_ = false;
};

Atlas atlas;
std::unordered_map<char32_t, float> advances;

}  // namespace

void SetLanguage(const std::string& column) {
  const Font* next = nullptr;
  for (const Font& font : fonts)
    if (!column.empty() && font.language == column) next = &font;
  if (std::exchange(preferred, next) == next) return;
  atlas.Clear();
  advances.clear();
}

const Glyph& Find(char32_t letter, int pixels, float rim) { return atlas.Find(letter, pixels, rim); }
float Advance(char32_t letter) {
  const auto [known, isNew] = advances.try_emplace(letter, 0.f);
  const FT_Face face = isNew ? FaceFor(letter) : nullptr;
  if (face && FT_Load_Char(face, letter, FT_LOAD_NO_SCALE) == 0)
    known->second = static_cast<float>(face->glyph->advance.x) / static_cast<float>(face->units_per_EM);
  return known->second;
}

bool Has(char32_t letter) { return FaceFor(letter) != nullptr; }
const Ref<Texture>& GetTexture() { return atlas.Upload(); }
std::uint32_t Generation() { return atlas.generation; }

}  // namespace Engine::Fonts
