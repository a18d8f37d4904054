#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Quillo {

struct StringExtensions {
  enum class Encoding { Ascii, Utf8 };
  static constexpr Encoding DefaultEncoding = Encoding::Ascii;

  static bool IsNullOrEmpty(const char* text) { return !text || !*text; }
  static std::string SSubstring(const std::string& text, std::size_t maxSize);  // "a long te... TRUNCATED"

  // Short numbers: 999, 1.500K, 25.0K, 12.3M.
  static std::string KiloFormat(std::int32_t number);
  static std::string KiloFormat(float number);

  static std::string ToTitle(std::string_view text);  // "velvet line" to "Velvet Line"

  // In ASCII every character beyond it becomes "?".
  static std::string ToByteArray(std::string_view text, Encoding encoding = DefaultEncoding);
};

}  // namespace Quillo
