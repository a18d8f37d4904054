#include "engine/values/Numbers.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cmath>
#include <stdexcept>

namespace Engine {
namespace {

// A number as people write it: 0.digits times ten to the power of `point`.
struct Decimal {
  bool negative = false;
  std::string digits;
  int point = 0;

  char At(int place) const {  // counted from the decimal point: 0 is the first behind it, -1 the one before
    const int index = point + place;
    return index >= 0 && index < static_cast<int>(digits.size()) ? digits[index] : '0';
  }

  // Halves go away from zero.
  void Round(int places) {
    const int keep = point + places;
    if (keep >= static_cast<int>(digits.size())) return;
    const bool up = keep >= 0 && digits[keep] >= '5';
    digits.resize(std::max(keep, 0));
    if (!up) return Tidy();
    int i = static_cast<int>(digits.size()) - 1;
    while (i >= 0 && digits[i] == '9') digits[i--] = '0';
    if (i >= 0) {
      ++digits[i];
    } else {
      digits.insert(digits.begin(), '1');
      ++point;
    }
    Tidy();
  }

  void Tidy() {
    while (!digits.empty() && digits.back() == '0') digits.pop_back();
    if (digits.empty()) negative = false, point = 0;
  }
};

Decimal DecimalOf(std::int64_t value) {
  std::string digits = std::to_string(value);
  const bool negative = digits.front() == '-';
  if (negative) digits.erase(0, 1);
  Decimal decimal{negative, digits, static_cast<int>(digits.size())};
  decimal.Tidy();
  return decimal;
}

Decimal DecimalOf(double value, int precision) {
  char text[64];
  const char* end =
      std::to_chars(text, text + sizeof text, std::abs(value), std::chars_format::scientific, precision - 1).ptr;
  const char* exponent = std::find(static_cast<const char*>(text), end, 'e');
  Decimal decimal{std::signbit(value), {}, std::atoi(std::string(exponent + 1, end).c_str()) + 1};
  std::copy_if(static_cast<const char*>(text), exponent, std::back_inserter(decimal.digits),
               [](char c) { return c != '.'; });
  decimal.Tidy();
  return decimal;
}

std::string General(const Decimal& decimal, int precision) {
  if (decimal.digits.empty()) return "0";
  std::string text = decimal.negative ? "-" : "";
  const int exponent = decimal.point - 1;
  if (exponent > -5 && exponent < precision) {
    for (int place = -std::max(decimal.point, 1); place < 0; ++place) text += decimal.At(place);
    const int decimals = static_cast<int>(decimal.digits.size()) - decimal.point;
    if (decimals > 0) text += '.';
    for (int place = 0; place < decimals; ++place) text += decimal.At(place);
    return text;
  }
  text += decimal.digits[0];
  if (decimal.digits.size() > 1) text.append(".").append(decimal.digits, 1);
  const std::string power = std::to_string(std::abs(exponent));
  return text + (exponent < 0 ? "E-" : "E+") + (power.size() < 2 ? "0" : "") + power;
}

std::string NoNumber(double value) { return std::isnan(value) ? "NaN" : value < 0 ? "-Infinity" : "Infinity"; }

template <class T>
constexpr int Digits = std::is_same_v<T, float> ? 7 : 15;

template <class T>
std::string GeneralText(T value) {
  return std::isfinite(value) ? General(DecimalOf(value, Digits<T>), Digits<T>) : NoNumber(value);
}

template <class T>
std::string RoundTrip(T value) {
  if (!std::isfinite(value)) return NoNumber(value);
  const std::string text = GeneralText(value);
  T back = 0;
  std::from_chars(text.data(), text.data() + text.size(), back);
  return back == value ? text : General(DecimalOf(value, Digits<T> + 2), Digits<T> + 2);
}

std::string Fixed(Decimal decimal, int whole, int decimals, bool groups) {
  decimal.Round(decimals);
  std::string text = decimal.negative ? "-" : "";
  for (int place = -std::max(decimal.point, whole); place < 0; ++place) {
    text += decimal.At(place);
    if (groups && place < -1 && (place + 1) % 3 == 0) text += ',';
  }
  if (decimals > 0) text += '.';
  for (int place = 0; place < decimals; ++place) text += decimal.At(place);
  return text;
}

// "0" stands for a digit, "#" for one that is left out when it says nothing; the rest is text.
std::string Custom(Decimal decimal, std::string_view pattern) {
  constexpr std::string_view places = "0#.,";
  const std::size_t begin = std::min(pattern.find_first_of(places), pattern.size());
  const std::size_t end = std::min(pattern.find_first_not_of(places, begin), pattern.size());
  const std::string_view number = pattern.substr(begin, end - begin);
  const std::string_view whole = number.substr(0, number.find('.'));
  const std::string_view part = number.substr(std::min(whole.size() + 1, number.size()));

  const std::size_t firstZero = whole.find('0');
  const std::string_view needed = whole.substr(std::min(firstZero, whole.size()));
  const int fewest = static_cast<int>(std::ranges::count_if(needed, [](char c) { return c != ','; }));
  std::string text;
  if (!number.empty()) text = Fixed(decimal, fewest, static_cast<int>(part.size()), whole.find(',') != whole.npos);
  if (!part.empty()) {
    const std::size_t lastZero = part.rfind('0');
    std::size_t optional = part.size() - (lastZero == part.npos ? 0 : lastZero + 1);
    for (; optional > 0 && text.back() == '0'; --optional) text.pop_back();
    if (text.back() == '.') text.pop_back();
  }
  return std::string(pattern.substr(0, begin)) + text + std::string(pattern.substr(end));
}

std::string ByPattern(const Decimal& decimal, std::string_view pattern) {
  const char letter = static_cast<char>(std::toupper(static_cast<unsigned char>(pattern[0])));
  const std::optional<std::int32_t> digits = pattern.size() > 1 ? ParseInt(pattern.substr(1)) : 2;
  if (!digits || *digits < 0 || *digits > 99 || !std::isalpha(letter)) return Custom(decimal, pattern);
  if (letter == 'D') return Fixed(decimal, pattern.size() > 1 ? *digits : 1, 0, false);
  if (letter == 'F') return Fixed(decimal, 1, *digits, false);
  if (letter == 'N') return Fixed(decimal, 1, *digits, true);
  throw std::invalid_argument("there is no number format \"" + std::string(pattern) + "\"");
}

std::string Hexadecimal(std::int64_t value, std::string_view pattern) {
  char text[17];
  std::string digits(text, std::to_chars(text, text + sizeof text, static_cast<std::uint64_t>(value), 16).ptr);
  if (pattern[0] == 'X')
    std::ranges::transform(digits, digits.begin(), [](unsigned char c) { return std::toupper(c); });
  const std::size_t fewest = ParseInt(pattern.substr(1)).value_or(1);
  return digits.size() < fewest ? std::string(fewest - digits.size(), '0') + digits : digits;
}

template <class T>
std::string RealText(T value, std::string_view pattern) {
  if (!std::isfinite(value)) return NoNumber(value);
  if (pattern.empty() || pattern == "G") return GeneralText(value);
  if (pattern == "R") return RoundTrip(value);
  return ByPattern(DecimalOf(value, Digits<T>), pattern);
}

template <class T>
std::optional<T> Whole(std::string_view text) {
  text = Trimmed(text);
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  T value = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return value;
}

}  // namespace

std::string_view Trimmed(std::string_view text) {
  constexpr std::string_view blanks = " \t\r\n\v\f";
  const std::size_t begin = text.find_first_not_of(blanks);
  return begin == text.npos ? std::string_view() : text.substr(begin, text.find_last_not_of(blanks) + 1 - begin);
}

std::optional<std::int64_t> ParseWhole(std::string_view text) { return Whole<std::int64_t>(text); }
std::optional<std::int32_t> ParseInt(std::string_view text) { return Whole<std::int32_t>(text); }

std::optional<double> ParseReal(std::string_view text) {
  std::string digits(Trimmed(text));
  for (const char* name : {"NaN", "Infinity", "-Infinity"})
    if (digits == name) return std::strtod(name, nullptr);
  if (digits.starts_with('+') && !digits.starts_with("+-")) digits.erase(0, 1);
  if (std::ranges::any_of(digits, [](unsigned char c) { return std::isalpha(c) && c != 'e' && c != 'E'; })) return {};
  const std::size_t point = std::min(digits.find('.'), digits.size());
  digits.erase(std::remove(digits.begin(), digits.begin() + point, ','), digits.begin() + point);
  double value = 0;
  const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value);
  if (error != std::errc() || end != digits.data() + digits.size()) return std::nullopt;
  return value;
}

std::optional<bool> ParseTruth(std::string_view text) {
  std::string word(Trimmed(text));
  std::ranges::transform(word, word.begin(), [](unsigned char c) { return std::tolower(c); });
  if (word == "true") return true;
  if (word == "false") return false;
  return std::nullopt;
}

std::string NumberText(float value) { return GeneralText(value); }
std::string NumberText(double value) { return GeneralText(value); }
std::string ExactText(float value) { return RoundTrip(value); }
std::string ExactText(double value) { return RoundTrip(value); }

std::string NumberText(std::int64_t value, std::string_view pattern) {
  if (pattern.empty() || pattern == "G" || pattern == "R") return std::to_string(value);
  if (pattern[0] == 'X' || pattern[0] == 'x') return Hexadecimal(value, pattern);
  return ByPattern(DecimalOf(value), pattern);
}
std::string NumberText(float value, std::string_view pattern) { return RealText(value, pattern); }
std::string NumberText(double value, std::string_view pattern) { return RealText(value, pattern); }

}  // namespace Engine
