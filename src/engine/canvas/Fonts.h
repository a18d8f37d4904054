#pragma once

// The letters of all languages as small pictures in one texture. Andika draws Latin and Cyrillic, Noto the rest; the
// game's language picks how Noto draws the signs that Chinese, Japanese and Korean share.

#include <cstdint>
#include <string>

#include "engine/values/Vector.h"
#include "engine/world/Ref.h"

namespace Engine {

class Texture;

struct Glyph {
  Rect texels;  // 0 to 1 over the texture; empty for a blank
  Rect place;   // in pixels, from the pen
};

namespace Fonts {

// By its column in the table of texts: "language_ja".
void SetLanguage(const std::string& column);

// Of a letter at that height in pixels. With a rim it is a wider one, to lie behind the plain letter.
const Glyph& Find(char32_t letter, int pixels, float rim = 0);
bool Has(char32_t letter);

// How far it moves the pen, at a height of 1.
float Advance(char32_t letter);

// With all letters that were asked for.
const Ref<Texture>& GetTexture();

// Rises when glyphs that were handed out are no longer where they were.
std::uint32_t Generation();

}  // namespace Fonts

}  // namespace Engine
