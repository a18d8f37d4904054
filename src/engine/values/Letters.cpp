#include "engine/values/Letters.h"

namespace Engine {
namespace {

constexpr char32_t Unsound = 0xFFFD;

void Append(std::string& text, char32_t letter) {
  const auto add = [&](char32_t bits) { text += static_cast<char>(bits); };
  if (letter < 0x80) return add(letter);
  if (letter < 0x800) {
    add(0xC0 | letter >> 6);
  } else if (letter < 0x10000) {
    add(0xE0 | letter >> 12);
    add(0x80 | (letter >> 6 & 0x3F));
  } else {
    add(0xF0 | letter >> 18);
    add(0x80 | (letter >> 12 & 0x3F));
    add(0x80 | (letter >> 6 & 0x3F));
  }
  add(0x80 | (letter & 0x3F));
}

}  // namespace

char32_t NextLetter(std::string_view text, std::size_t& at) {
  const auto first = static_cast<unsigned char>(text[at++]);
  if (first < 0x80) return first;
  const int more = first >= 0xF0 && first < 0xF8 ? 3 : first >= 0xE0 ? 2 : first >= 0xC0 ? 1 : 0;
  if (more == 0 || first >= 0xF8) return Unsound;
  char32_t letter = first & (0x3F >> more);
  for (int i = 0; i < more; ++i) {
    if (at >= text.size() || (text[at] & 0xC0) != 0x80) return Unsound;
    letter = letter << 6 | (text[at++] & 0x3F);
  }
  constexpr char32_t Least[] = {0, 0x80, 0x800, 0x10000};
  const bool sound = letter >= Least[more] && letter < 0x110000 && (letter < 0xD800 || letter >= 0xE000);
  return sound ? letter : Unsound;
}

std::u32string ToLetters(std::string_view text) {
  std::u32string letters;
  for (std::size_t at = 0; at < text.size();) letters += NextLetter(text, at);
  return letters;
}

std::string FromLetters(std::u32string_view letters) {
  std::string text;
  for (const char32_t letter : letters) Append(text, letter);
  return text;
}

}  // namespace Engine
