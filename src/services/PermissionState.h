#pragma once

#include <cstdint>
#include <span>

#include "engine/values/Names.h"

namespace Quillo {

enum class PermissionState : std::int32_t { unanswered, granted, refused };
constexpr Engine::EnumName PermissionStateNames[] = {{"unanswered", 0}, {"granted", 1}, {"refused", 2}};
inline std::span<const Engine::EnumName> NamesOf(PermissionState) { return PermissionStateNames; }

}  // namespace Quillo
