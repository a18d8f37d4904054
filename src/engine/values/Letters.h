#pragma once

// Texts are UTF-8; whoever counts, cuts or draws their letters takes them apart first. What is no sound UTF-8 becomes
// the replacement sign.

#include <string>
#include <string_view>

namespace Engine {

std::u32string ToLetters(std::string_view text);
std::string FromLetters(std::u32string_view letters);

// Moves to the letter after the one at `at`, and answers that one.
char32_t NextLetter(std::string_view text, std::size_t& at);

}  // namespace Engine
