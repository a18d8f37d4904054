#pragma once

#include "engine/values/Names.h"

namespace Game {

// What a player can do for the girls. Several scenes may belong to one kind.
enum class SceneStatusType : std::int32_t { None, Dressup, Makeup, Hair, SPA, Nail };
constexpr Engine::EnumName SceneStatusTypeNames[] = {{"None", 0}, {"Dressup", 1}, {"Makeup", 2},
                                                     {"Hair", 3}, {"SPA", 4},     {"Nail", 5}};
inline std::span<const Engine::EnumName> NamesOf(SceneStatusType) { return SceneStatusTypeNames; }

}  // namespace Game
