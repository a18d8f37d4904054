#pragma once

#include "engine/values/Numbers.h"
#include "engine/world/Ref.h"
#include "sync/PlayerChange.h"

namespace Quillo {

// The id that the game server gave to the player, "0" before the first login.
class PlayerInfoService : public Engine::Shared {
 public:
  std::string PlayerId() const { return PlayerChange::PlayerId(); }
  std::int64_t NumericalPlayerId() const { return Engine::ParseWhole(PlayerId()).value_or(0); }
};

}  // namespace Quillo
