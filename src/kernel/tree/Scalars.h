#pragma once

// The value types of a data tree that the language itself lacks, and the list of all that an element can hold.

#include <array>
#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>

#include "engine/values/DateTime.h"

namespace Quillo {

// A decimal number of up to 28 digits that keeps its scale: 1.50 stays 1.50.
struct Decimal {
  std::uint64_t high = 0;  // the digits are one whole number, high * 2^64 + low
  std::uint64_t low = 0;
  std::uint8_t scale = 0;  // how many of them stand behind the point
  bool negative = false;

  bool operator==(const Decimal&) const = default;
};

struct DateTimeOffset {
  Engine::DateTime clock;
  Engine::TimeSpan offset;  // from UTC

  bool operator==(const DateTimeOffset&) const = default;
};

struct Guid {
  std::array<std::uint8_t, 16> bytes = {};

  bool operator==(const Guid&) const = default;
};

struct Uri {
  std::string text;

  bool operator==(const Uri&) const = default;
};

template <class T, class... Types>
concept OneOf = (std::same_as<T, Types> || ...);

template <class T>
concept Scalar = OneOf<T, std::string, char16_t, Engine::DateTime, DateTimeOffset, Engine::TimeSpan, Guid, Uri, bool,
                       std::int8_t, std::int16_t, std::int32_t, std::int64_t, std::uint8_t, std::uint16_t,
                       std::uint32_t, std::uint64_t, float, double, Decimal>;

}  // namespace Quillo
