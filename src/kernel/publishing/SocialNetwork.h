/*
 * Numbers the networks from 0 to 3; NamesOf uses its argument only to pick the overload.
 */
#pragma once

#include <cstdint>
#include <span>

#include "engine/values/Names.h"

namespace Quillo {

enum class SocialNetwork : std::int32_t { NoNetwork, Facebook, GameCenter, PlayServices };

inline std::span<const Engine::EnumName> NamesOf(SocialNetwork) { return Engine::ReadNames<SocialNetwork>(); }

}  // namespace Quillo
