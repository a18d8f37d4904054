#pragma once

// Texts and bytes on their way through addresses and other texts, and what stands for a long one.

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// As web forms write a value: letters, digits and "-_.!*()" stand, a blank becomes "+", all else "%C3%BC".
std::string EscapeForUrl(std::string_view text);

std::string ToBase64(std::string_view bytes);
std::optional<std::string> FromBase64(std::string_view text);  // none when it is not Base64

// Sixteen hexadecimal digits that change with the text.
std::string Checksum(std::string_view text);

}  // namespace Engine
