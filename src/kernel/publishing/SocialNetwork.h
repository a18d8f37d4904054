#pragma once

#include <cstdint>
#include <span>

#include "engine/values/Names.h"

namespace Quillo {

enum class SocialNetwork : std::int32_t { NoNetwork, Facebook, GameCenter, PlayServices };

constexpr Engine::EnumName SocialNetworkNames[] = {
    {"NoNetwork", 0}, {"Facebook", 1}, {"GameCenter", 2}, {"PlayServices", 3}};
inline std::span<const Engine::EnumName> NamesOf(SocialNetwork) { return SocialNetworkNames; }

}  // namespace Quillo
