#pragma once

#include <cstdint>
#include <span>

#include "engine/values/Names.h"

namespace Quillo {

enum class PermissionState : std::int32_t { unanswered, granted, refused };
inline std::span<const Engine::EnumName> NamesOf(PermissionState) { return Engine::ReadNames<PermissionState>(); }

}  // namespace Quillo
