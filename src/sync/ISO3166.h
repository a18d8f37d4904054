#pragma once

// The countries of the world by their codes, with names short enough for a small label.

#include <string>
#include <string_view>
#include <vector>

namespace Quillo {

struct ISO3166Country {
  std::string Name;
  std::string Alpha2;
  std::string Alpha3;
  int NumericCode = 0;
};

struct ISO3166 {
  static std::vector<ISO3166Country>& Collection();
  // None for a code that is not there, or in small letters.
  static const ISO3166Country* FromAlpha2(std::string_view alpha2);
};

}  // namespace Quillo
