#pragma once

#include <cstdint>

namespace Game {

// The three girls.
enum class GameRoleID : std::int32_t { Zuna, Zov, Vovez };

// What a player can do for the girls. Several scenes may belong to one kind.
enum class SceneStatusType : std::int32_t { None, Dressup, Makeup, Hair, SPA, Nail };

}  // namespace Game
