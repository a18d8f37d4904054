#pragma once

#include <cstdint>

namespace Game {

// The three girls.
enum class GameRoleID : std::int32_t { Zuna, Zov, Vovez };

}  // namespace Game
