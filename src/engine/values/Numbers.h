#pragma once

// Numbers in stored text and on the screen: the same on every device, whatever its language.

#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

std::string_view Trimmed(std::string_view text);

// White space may stand around. None when the text is anything else, or a number that does not fit.
std::optional<std::int64_t> ParseWhole(std::string_view text);
std::optional<std::int32_t> ParseInt(std::string_view text);
std::optional<double> ParseReal(std::string_view text);  // "," may separate groups of digits
std::optional<bool> ParseTruth(std::string_view text);   // "true" or "false", in any case

// What a float is shown with: up to 7 digits, 15 for a double, and an exponent ("1E+07") when that is not enough.
std::string NumberText(float value);
std::string NumberText(double value);

// As short as it can be to read back as the very same number.
std::string ExactText(float value);
std::string ExactText(double value);

// By a pattern: "0.00", "00", "##.###", or a letter with a number of digits: "D3", "F2", "X8", "N0".
std::string NumberText(std::int64_t value, std::string_view pattern);
std::string NumberText(float value, std::string_view pattern);
std::string NumberText(double value, std::string_view pattern);

}  // namespace Engine
