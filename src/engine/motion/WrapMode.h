#pragma once

// What follows the end of a clip. The numbers stand in content and saved data.

#include "engine/values/Names.h"

namespace Engine {

enum class WrapMode : std::int32_t { Default = 0, Once = 1, Clamp = 1, Loop = 2, PingPong = 4, ClampForever = 8 };

inline std::span<const EnumName> NamesOf(WrapMode) { return ReadNames<WrapMode>(); }

}  // namespace Engine
