#pragma once

#include <cstdint>
#include <span>

#include "engine/values/Names.h"

namespace Quillo {

// How a stored row stands to the server's copy.
enum class SyncStatus : std::int32_t { Updated, Outdated, InProgress, NoChange };

constexpr Engine::EnumName SyncStatusNames[] = {{"Updated", 0}, {"Outdated", 1}, {"InProgress", 2}, {"NoChange", 3}};
inline std::span<const Engine::EnumName> NamesOf(SyncStatus) { return SyncStatusNames; }

}  // namespace Quillo
