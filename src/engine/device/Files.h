#pragma once

// Whole files, read and written at once.

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

bool Exists(const std::string& path);

// None when there is no such file, or it cannot be read.
std::optional<std::string> ReadFile(const std::string& path);

// Makes its folder when that is missing. The file is written beside and renamed, so that a game that is killed
// meanwhile, or loses its power, leaves the old one whole. Throws with the path and the reason.
void WriteFile(const std::string& path, std::string_view bytes);

}  // namespace Engine
