#pragma once

// Enumerators as text, by the table that stands next to their enumeration:
//
//   constexpr EnumName ColorNames[] = {{"Red", 0}, {"Green", 1}};
//   inline std::span<const EnumName> NamesOf(Color) { return ColorNames; }

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>

namespace Engine {

struct EnumName {
  const char* name;
  std::int64_t value;
};
inline std::span<const EnumName> NamesOf(...) { return {}; }

template <class T>
concept Enumeration = std::is_enum_v<T>;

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
