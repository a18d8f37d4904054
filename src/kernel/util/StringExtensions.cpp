/*
 * Text helpers that work on UTF-8 byte by byte and return new strings. Shortening and the ASCII
 * conversion share one test for continuation bytes, so neither leaves half a character behind.
 * Whole numbers are shortened by a table of units, and the float form rounds down and then takes
 * the same path.
 */
#include "kernel/util/StringExtensions.h"

#include <cctype>
#include <cmath>

#include "engine/values/Numbers.h"

namespace Quillo {
namespace {

bool GoesOn(char byte) { return (static_cast<unsigned char>(byte) & 0xC0) == 0x80; }  // within a UTF-8 character

struct Unit {
  std::int32_t from;
  float size;
  const char* pattern;
  char letter;
};
// Largest first, because KiloFormat takes the first row that fits: 9'999 gives "9.999K", while
// 10'000 meets the row above and gives "10.0K".
constexpr Unit Units[] = {{1'000'000'000, 1e9f, "0.000", 'G'},
                          {10'000'000, 1e6f, "0.0", 'M'},
                          {1'000'000, 1e6f, "0.000", 'M'},
                          {10'000, 1e3f, "0.0", 'K'},
                          {1'000, 1e3f, "0.000", 'K'}};

}  // namespace

std::string StringExtensions::SSubstring(const std::string& text, std::size_t maxSize) {
  std::size_t end = 0;
  // Characters are counted at their first byte, so the cut falls before a whole one. "abcd" with
  // maxSize 3 stops at index 3; "abc" comes back unchanged.
  for (std::size_t characters = 0; end < text.size(); ++end)
    if (!GoesOn(text[end]) && characters++ == maxSize) return text.substr(0, end) + "... TRUNCATED";
  return text;
}

std::string StringExtensions::KiloFormat(std::int32_t number) {
  for (const Unit& unit : Units)
    if (number >= unit.from)
      return Engine::NumberText(static_cast<float>(number) / unit.size, unit.pattern) + unit.letter;
  // Below 1'000 no row fits, so negative numbers of whatever size are written out in full.
  return std::to_string(number);
}

std::string StringExtensions::KiloFormat(float number) {
  return KiloFormat(static_cast<std::int32_t>(std::floor(number)));
}

std::string StringExtensions::ToTitle(std::string_view text) {
  std::string title;
  bool inWord = false;
  for (const char letter : text) {
    const auto byte = static_cast<unsigned char>(letter);
    title += static_cast<char>(inWord ? std::tolower(byte) : std::toupper(byte));
    // An apostrophe continues a word but cannot start one: "don't" becomes "Don't". Bytes from
    // 0x80 up count as letters, so nothing is capitalised after an accented character.
    inWord = std::isalpha(byte) || byte >= 0x80 || (inWord && letter == '\'');
  }
  return title;
}

std::string StringExtensions::ToByteArray(std::string_view text, Encoding encoding) {
  if (encoding == Encoding::Utf8) return std::string(text);
  std::string bytes;
  for (const char letter : text)
    if (!GoesOn(letter)) bytes += static_cast<unsigned char>(letter) < 0x80 ? letter : '?';
  return bytes;
}

}  // namespace Quillo
