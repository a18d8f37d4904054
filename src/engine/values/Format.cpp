#include "engine/values/Format.h"

#include <stdexcept>

#include "engine/values/Numbers.h"

namespace Engine {
namespace {

struct Writer {
  std::string_view pattern;

  std::string operator()(std::monostate) const { return ""; }
  std::string operator()(bool value) const { return value ? "True" : "False"; }
  std::string operator()(std::int64_t value) const { return NumberText(value, pattern); }
  std::string operator()(float value) const { return NumberText(value, pattern); }
  std::string operator()(double value) const { return NumberText(value, pattern); }
  std::string operator()(const std::string& value) const { return value; }
  std::string operator()(const DateTime& value) const { return pattern.empty() ? value.ToText() : value.Text(pattern); }
};

[[noreturn]] void Refuse(std::string_view format, const char* reason) {
  throw std::invalid_argument("the format \"" + std::string(format) + "\" " + reason);
}

}  // namespace

std::string FormatValue::Text(std::string_view pattern) const { return std::visit(Writer{pattern}, value_); }

std::string FormatAll(std::string_view format, std::span<const FormatValue> values) {
  std::string text;
  for (std::size_t i = 0; i < format.size(); ++i) {
    const char c = format[i];
    if (c != '{' && c != '}') {
      text += c;
    } else if (i + 1 < format.size() && format[i + 1] == c) {
      text += c;
      ++i;
    } else {
      const std::size_t end = c == '{' ? format.find('}', i) : format.npos;
      if (end == format.npos) Refuse(format, "has a single brace");
      const std::string_view place = format.substr(i + 1, end - i - 1);
      const std::string_view number = place.substr(0, place.find(':'));
      const std::optional<std::int32_t> index = ParseInt(number);
      if (!index || *index < 0 || *index >= static_cast<int>(values.size())) Refuse(format, "asks for a missing value");
      text += values[*index].Text(place.substr(std::min(number.size() + 1, place.size())));
      i = end;
    }
  }
  return text;
}

}  // namespace Engine
