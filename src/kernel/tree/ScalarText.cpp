/*
 * Turns the scalars of a data tree into text and back. TextOf picks an overload by the type that
 * is held, and the Read functions throw when a text does not fit their type. Decimals are worked
 * out as one whole number in 128 bits, with the place of the point kept apart as the scale.
 */
#include "kernel/tree/ScalarText.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/values/Letters.h"
#include "engine/values/Numbers.h"
#include "kernel/tree/DataErrors.h"

namespace Quillo {
namespace {

using Digits = unsigned __int128;
// The digits stay within 96 bits, so one more step of times ten plus a digit cannot overflow the
// 128 bits.
constexpr Digits LargestDecimal = (Digits(1) << 96) - 1;

bool TakeSign(std::string_view& text) {
  const bool negative = text.starts_with('-');
  if (negative || text.starts_with('+')) text.remove_prefix(1);
  return negative;
}

// The int is never returned; it gives the call a type, so that it can stand as a branch of a
// conditional expression.
[[noreturn]] int ThrowFormat(std::string_view text) {
  throw FormatError("\"" + std::string(text) + "\" is not in the expected format");
}

std::string TextOf(const Decimal& value) {
  std::string digits;
  // Goes on past the last digit until there are more digits than the scale, so one always stands
  // before the point: 5 with scale 2 becomes 005 and then 0.05, and zero becomes 0.
  for (Digits rest = (Digits(value.high) << 64) | value.low; rest > 0 || digits.size() <= value.scale; rest /= 10)
    digits.insert(digits.begin(), static_cast<char>('0' + static_cast<int>(rest % 10)));
  if (value.scale > 0) digits.insert(digits.size() - value.scale, ".");
  return (value.negative ? "-" : "") + digits;
}

std::string TextOf(const Guid& value) {
  constexpr char Hex[] = "0123456789abcdef";
  std::string text;
  for (std::size_t i = 0; i < value.bytes.size(); ++i) {
    // The dashes make groups of 8, 4, 4, 4 and 12 digits.
    if (i == 4 || i == 6 || i == 8 || i == 10) text += '-';
    text += Hex[value.bytes[i] >> 4];
    text += Hex[value.bytes[i] & 15];
  }
  return text;
}

std::string TextOf(char16_t unit) { return Engine::FromLetters(std::u32string(1, unit)); }
std::string TextOf(std::monostate) { return {}; }
std::string TextOf(const std::string& text) { return text; }
std::string TextOf(const Uri& uri) { return uri.text; }
std::string TextOf(bool value) { return value ? "True" : "False"; }
std::string TextOf(float value) { return Engine::NumberText(value); }
std::string TextOf(double value) { return Engine::NumberText(value); }
std::string TextOf(const Engine::DateTime& date) { return date.ToText(); }
std::string TextOf(Engine::TimeSpan span) { return span.ToText(); }
std::string TextOf(const DateTimeOffset& date) { return date.clock.ToText() + " " + date.offset.ToText(); }
// The overloads for char16_t and bool win over this template, though both are integral types as
// well.
template <std::integral T>
std::string TextOf(T value) {
  return std::to_string(value);
}

}  // namespace

std::string TextOf(const HeldValue& value) {
  // A new alternative that no overload above accepts would turn back into a HeldValue and call
  // this function without end.
  return std::visit([](const auto& held) { return TextOf(held); }, value);
}

std::string NearestWholeText(const Decimal& value) {
  Digits unit = 1;
  for (int i = 0; i < value.scale; ++i) unit *= 10;
  const Digits digits = (Digits(value.high) << 64) | value.low;
  Digits whole = digits / unit;
  // Twice the remainder is compared with the unit, so no fraction is needed. For 2.5 the digits
  // are 25 and the unit 10: 10 equals 10 and 2 is even, so it stays 2, while 3.5 goes up to 4.
  const Digits twice = digits % unit * 2;
  if (twice > unit || (twice == unit && whole % 2 == 1)) ++whole;
  return TextOf(Decimal{static_cast<std::uint64_t>(whole >> 64), static_cast<std::uint64_t>(whole), 0, value.negative});
}

template <class T>
T ReadWhole(std::string_view text) {
  std::string_view digits = Engine::Trimmed(text);
  const bool negative = TakeSign(digits);
  if (digits.empty() || !std::ranges::all_of(digits, [](char c) { return c >= '0' && c <= '9'; })) ThrowFormat(text);
  // from_chars accepts no plus, so the sign is taken off and only a minus is put back.
  const std::string whole = (negative ? "-" : "") + std::string(digits);
  T value = 0;
  const auto [end, error] = std::from_chars(whole.data(), whole.data() + whole.size(), value);
  // from_chars takes no minus for an unsigned type, so -1 ends here as well, as a number out of
  // range.
  if (error != std::errc() || end != whole.data() + whole.size())
    throw OverflowError(std::string(text) + " is too large or too small");
  return value;
}
// The header only declares the template, so a type missing from this list fails to link.
template std::int8_t ReadWhole(std::string_view);
template std::int16_t ReadWhole(std::string_view);
template std::int32_t ReadWhole(std::string_view);
template std::int64_t ReadWhole(std::string_view);
template std::uint8_t ReadWhole(std::string_view);
template std::uint16_t ReadWhole(std::string_view);
template std::uint32_t ReadWhole(std::string_view);
template std::uint64_t ReadWhole(std::string_view);

double ReadReal(std::string_view text) {
  const std::optional<double> value = Engine::ParseReal(text);
  return value ? *value : ThrowFormat(text);
}

Decimal ReadDecimal(std::string_view text) {
  std::string_view rest = Engine::Trimmed(text);
  Decimal value;
  value.negative = TakeSign(rest);
  Digits digits = 0;
  bool any = false, point = false;
  for (const char c : rest) {
    // Commas before the point are skipped wherever they stand: 1,234.5 gives the digits 12345 with
    // scale 1.
    if (c == ',' && !point) continue;
    if (c == '.' && !point) {
      point = true;
      continue;
    }
    if (c < '0' || c > '9') ThrowFormat(text);
    any = true;
    const Digits next = digits * 10 + static_cast<unsigned>(c - '0');
    // Digits that no longer fit are an error before the point; behind it they are cut off, not
    // rounded.
    if (next > LargestDecimal || value.scale == 28) {
      if (point) break;  // what stands further behind the point is beyond its precision
      throw OverflowError(std::string(text) + " is too large or too small");
    }
    digits = next;
    if (point) ++value.scale;
  }
  // Catches texts without a digit, such as an empty one, a lone sign or a lone point.
  if (!any) ThrowFormat(text);
  value.high = static_cast<std::uint64_t>(digits >> 64);
  value.low = static_cast<std::uint64_t>(digits);
  return value;
}

bool ReadBool(std::string_view text) {
  const std::optional<bool> value = Engine::ParseTruth(text);
  return value ? *value : ThrowFormat(text);
}

char16_t ReadCharacter(std::string_view text) {
  const auto bits = [&](std::size_t i, int mask) { return static_cast<unsigned char>(text[i]) & mask; };
  int unit = -1;
  if (text.size() == 1) unit = bits(0, 0x7F);
  if (text.size() == 2) unit = bits(0, 0x1F) << 6 | bits(1, 0x3F);
  if (text.size() == 3) unit = bits(0, 0x0F) << 12 | bits(1, 0x3F) << 6 | bits(2, 0x3F);
  // The masks above do not check the marker bits of the UTF-8 bytes, so the unit is written out
  // again and must give the same text. C3 A9 becomes 3 << 6 | 29 = E9 in hexadecimal. An empty
  // text or one of more than three bytes leaves -1.
  if (unit < 0 || TextOf(static_cast<char16_t>(unit)) != text) ThrowFormat(text);
  return static_cast<char16_t>(unit);
}

Decimal ToDecimal(double value) {
  // Written as a negation so that NaN, which fails every comparison, is refused too. The limit
  // lies just below 2^96.
  if (!(std::abs(value) < 7.9e28)) throw OverflowError("a number is too large for a decimal");
  // The way through text and back drops the digits that NumberText does not show.
  value = ReadReal(Engine::NumberText(value));
  char buffer[400];
  // ReadDecimal knows no exponent, hence the fixed form; the buffer also holds the smallest
  // doubles, with over 300 zeros behind the point.
  return ReadDecimal({buffer, std::to_chars(buffer, std::end(buffer), value, std::chars_format::fixed).ptr});
}

}  // namespace Quillo
