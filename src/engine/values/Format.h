#pragma once

// Fills values into a text: Format("{0}/shot_{1:D3}.png", folder, 7). "{{" and "}}" stand for single braces. Stored
// texts use it too, so it is the same on every device, whatever its language.

#include <concepts>
#include <span>
#include <string>
#include <string_view>
#include <variant>

#include "engine/values/DateTime.h"
#include "engine/values/Names.h"

namespace Engine {

// One value of a text, with what it needs to be written.
class FormatValue {
 public:
  FormatValue(std::nullptr_t = nullptr) {}
  FormatValue(bool value) : value_(value) {}
  template <std::integral T>
  FormatValue(T value) : value_(static_cast<std::int64_t>(value)) {}
  FormatValue(float value) : value_(value) {}
  FormatValue(double value) : value_(value) {}
  FormatValue(std::string value) : value_(std::move(value)) {}
  FormatValue(std::string_view value) : value_(std::string(value)) {}
  FormatValue(const char* value) : value_(std::string(value ? value : "")) {}
  template <class T>
  FormatValue(T*) = delete;  // it would count as a truth value
  FormatValue(const DateTime& value) : value_(value) {}
  template <Enumeration T>
  FormatValue(T value) : value_(NameOf(value)) {}

  // "True" and "False", enumerators by name, nothing for none; numbers and dates by their patterns.
  std::string Text(std::string_view pattern = {}) const;

 private:
  std::variant<std::monostate, bool, std::int64_t, float, double, std::string, DateTime> value_;
};

// Throws when the text asks for a value that is not there, or has a single brace.
std::string FormatAll(std::string_view format, std::span<const FormatValue> values);

template <class... Values>
std::string Format(std::string_view format, const Values&... values) {
  const FormatValue all[] = {FormatValue(), FormatValue(values)...};
  return FormatAll(format, std::span(all).subspan(1));
}

}  // namespace Engine
