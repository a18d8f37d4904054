#pragma once

// Enumerators as text. An enumeration that is read or told by its names says so beside it:
//
//   enum class Color : std::int32_t { Red, Green };
//   inline std::span<const EnumName> NamesOf(Color) { return ReadNames<Color>(); }
//
// Where the text is another than the code's own, "upper left", a table of such names takes the place of `ReadNames`.

#include <cstdint>
#include <initializer_list>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace Engine {

struct EnumName {
  std::string_view name;
  std::int64_t value;
};
inline std::span<const EnumName> NamesOf(...) { return {}; }

template <class T>
concept Enumeration = std::is_enum_v<T>;

// What the compiler calls them: "... = <Color::Red, Color::Green, (Color)2>]". Those without a name are left out.
template <auto... Values>
std::string_view Spelled() {
  return __PRETTY_FUNCTION__;
}
std::vector<EnumName> NamesIn(std::string_view spelled, std::initializer_list<std::int64_t> values);

// The names of these enumerators.
template <auto... Values>
std::span<const EnumName> ReadNamesOf() {
  static const std::vector<EnumName> names = NamesIn(Spelled<Values...>(), {static_cast<std::int64_t>(Values)...});
  return names;
}

// Of all enumerators between the two numbers.
template <Enumeration T, int First = 0, int Last = 127>
std::span<const EnumName> ReadNames() {
  return []<int... Steps>(std::integer_sequence<int, Steps...>) {
    return ReadNamesOf<static_cast<T>(First + Steps)...>();
  }
  (std::make_integer_sequence<int, Last - First + 1>());
}

enum class Case { Exact, Any };

// The number when it has no name.
std::string NameOf(std::int64_t value, std::span<const EnumName> names);

// Reads a name, several separated by commas (their values are joined as bits), or a decimal number.
std::optional<std::int64_t> ParseName(std::string_view text, std::span<const EnumName> names, Case letters);

template <Enumeration T>
std::string NameOf(T value) {
  return NameOf(static_cast<std::int64_t>(value), NamesOf(value));
}
template <Enumeration T>
std::optional<T> ParseEnum(std::string_view text, Case letters = Case::Exact) {
  const std::optional<std::int64_t> value = ParseName(text, NamesOf(T()), letters);
  return value ? std::optional(static_cast<T>(*value)) : std::nullopt;
}

}  // namespace Engine
