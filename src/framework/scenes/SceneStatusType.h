#pragma once

#include "engine/values/Names.h"

namespace Game {

// What a player can do for the girls. Several scenes may belong to one kind.
enum class SceneStatusType : std::int32_t { None, Dressup, Makeup, Hair, SPA, Nail };
inline std::span<const Engine::EnumName> NamesOf(SceneStatusType) { return Engine::ReadNames<SceneStatusType>(); }

}  // namespace Game
