#include "engine/values/Encoding.h"

#include <cstdint>
#include <cstdio>

namespace Engine {
namespace {

constexpr std::string_view Digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

bool Stands(char c) {
  return Digits.substr(0, 62).find(c) != Digits.npos || std::string_view("-_.!*()").find(c) != Digits.npos;
}

}  // namespace

std::string EscapeForUrl(std::string_view text) {
  constexpr std::string_view hexadecimal = "0123456789ABCDEF";
  std::string escaped;
  for (const char c : text) {
    const auto byte = static_cast<unsigned char>(c);
    if (Stands(c))
      escaped += c;
    else if (c == ' ')
      escaped += '+';
    else
      escaped.append("%").append(1, hexadecimal[byte >> 4]).append(1, hexadecimal[byte & 15]);
  }
  return escaped;
}

std::string ToBase64(std::string_view bytes) {
  std::string text;
  for (std::size_t i = 0; i < bytes.size(); i += 3) {
    std::uint32_t three = 0;
    for (std::size_t j = i; j < i + 3; ++j)
      three = three << 8 | (j < bytes.size() ? static_cast<unsigned char>(bytes[j]) : 0);
    for (std::size_t digit = 0; digit < 4; ++digit)
      text += i + digit <= bytes.size() ? Digits[three >> (18 - 6 * digit) & 63] : '=';
  }
  return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
  if (text.size() % 4 != 0) return std::nullopt;
  for (int i = 0; i < 2 && text.ends_with('='); ++i) text.remove_suffix(1);
  std::string bytes;
  std::uint32_t bits = 0;
  int held = 0;
  for (const char c : text) {
    const std::size_t digit = Digits.find(c);
    if (digit == Digits.npos) return std::nullopt;
    bits = bits << 6 | static_cast<std::uint32_t>(digit);
    held += 6;
    if (held < 8) continue;
    held -= 8;
    bytes += static_cast<char>(bits >> held & 0xFF);
  }
  return bytes;
}

std::string Checksum(std::string_view text) {
  std::uint64_t sum = 0xcbf29ce484222325;
  for (const unsigned char letter : text) sum = (sum ^ letter) * 0x100000001b3;
  char digits[17];
  std::snprintf(digits, sizeof digits, "%016llx", static_cast<unsigned long long>(sum));
  return digits;
}

}  // namespace Engine
