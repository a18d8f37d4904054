#pragma once

#include <cstdint>
#include <span>

#include "engine/values/Names.h"

namespace Quillo {

// How a stored row stands to the server's copy.
enum class SyncStatus : std::int32_t { Updated, Outdated, InProgress, NoChange };

inline std::span<const Engine::EnumName> NamesOf(SyncStatus) { return Engine::ReadNames<SyncStatus>(); }

}  // namespace Quillo
