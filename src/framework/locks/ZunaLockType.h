#pragma once

#include <cstdint>
#include <span>

#include "engine/values/Names.h"

namespace Brisel {

// What opens an item. One with a price in gold is `Non`: the price alone says it.
enum class ZunaLockType : std::int32_t { Non = 0, RV = 1, Gold = 3, Level = 4 };
inline std::span<const Engine::EnumName> NamesOf(ZunaLockType) { return Engine::ReadNames<ZunaLockType>(); }

}  // namespace Brisel
